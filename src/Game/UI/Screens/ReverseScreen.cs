using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>A screen without behaviour of its own. The game doesn't use it.</summary>
public sealed class ReverseScreen : BaseScreen
{
}
