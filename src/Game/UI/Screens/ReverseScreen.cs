using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>Does nothing by itself: whoever opens it closes it. Nobody opens it yet.</summary>
public sealed class ReverseScreen : BaseScreen
{
}
