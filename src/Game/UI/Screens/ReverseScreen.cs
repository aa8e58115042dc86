using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>A screen without any behaviour, which is opened and closed from elsewhere. The game itself has none.</summary>
public sealed class ReverseScreen : BaseScreen
{
}
