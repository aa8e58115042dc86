using Engine.Interface;
using Kesh.Extensions;
using Look;

namespace PelkoWinStreak.View.Implementation;

/// <summary>
/// Shows the streak as a plain number, for a place that has its own icon and caption. Meant for new screens; the game doesn't use
/// it yet.
/// </summary>
public sealed class WinStrekTextView : WinStreakViewBase
{
    readonly Label _text = new Text();

    public WinStrekTextView() => Add(_text);

    public override void Init(int current, bool isNewRecord) => _text.Text = current.Grouped();
    public override void Init() { }
    public override void DeInit() => Object.Destroy();
}
