using Engine.Interface;
using UI.Components;

namespace Look;

/// <summary>
/// Gives something for a video. It shows one of three things, each switched on and off: that a video is there, that one is
/// awaited, or how long it takes until the next one may be seen.
/// </summary>
public class VideoButton : PillButton
{
    const float WaitingOpacity = 0.55f;

    public VideoButton(string text) : this(new ButtonText(text)) { }

    /// <param name="reward">What there is to be had, behind the sign of a video.</param>
    public VideoButton(params ReadOnlySpan<UiComponent> reward) : base(new Area())
    {
        Style = ColorStyleType.Blue;
        TimeLeft = new ButtonText();
        Ready = new Row { Children = [new ButtonIcon("play-video"), .. reward] };
        CoolingDown = new Row { Children = [new ButtonIcon("clock"), TimeLeft], Active = false };
        AddContent(Ready, Waiting, CoolingDown);
    }

    public UiComponent Ready { get; }
    public UiComponent Waiting { get; } = new WaitingDots { Active = false };
    public UiComponent CoolingDown { get; }
    public Label TimeLeft { get; }

    private protected override float FaceOpacity => Waiting.Active ? WaitingOpacity : 1;
}
