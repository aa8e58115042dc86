using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>A screen that does nothing by itself: whoever opens it closes it.</summary>
public sealed class ReverseScreen : BaseScreen
{
}
