using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>A screen without any behaviour, which is opened and closed from elsewhere.</summary>
public sealed class ReverseScreen : BaseScreen
{
}
