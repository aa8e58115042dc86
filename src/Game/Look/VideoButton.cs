using Engine.Interface;

namespace Look;

/// <summary>
/// A button that gives a reward for watching a video. One of three contents is active: <see cref="Ready"/>, <see cref="Waiting"/>
/// while no video has been loaded yet, or <see cref="CoolingDown"/> with the time until the next video.
/// </summary>
public class VideoButton : PillButton
{
    const float WaitingOpacity = 0.55f;

    public VideoButton(string text) : this(new ButtonText(text)) { }

    /// <param name="reward">The components that show the reward, after the icon of a video.</param>
    public VideoButton(params ReadOnlySpan<UiComponent> reward) : base(new Area())
    {
        Style = ColorStyleType.Blue;
        TimeLeft = new ButtonText();
        Ready = new Row { Children = [new ButtonIcon("play-video"), .. reward] };
        CoolingDown = new Row { Children = [new ButtonIcon("clock"), TimeLeft], Active = false };
        // The content of other buttons is a row. Here it is an area, so that all three are in the same place.
        AddContent(Ready, Waiting, CoolingDown);
    }

    public UiComponent Ready { get; }
    public UiComponent Waiting { get; } = new WaitingDots { Active = false };
    public UiComponent CoolingDown { get; }
    public Label TimeLeft { get; }

    private protected override float FaceOpacity => Waiting.Active ? WaitingOpacity : 1;
}
