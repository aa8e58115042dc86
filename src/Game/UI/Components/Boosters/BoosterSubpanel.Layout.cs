using System.Numerics;
using Engine.Interface;
using Engine.Text;
using Look;

namespace UI.Components.Boosters;

partial class BoosterSubpanel
{
    const float Height = 284, Spacing = 58;

    /// <summary>
    /// The height of the curtain, which fades out the board above the panel, and how much of it is behind the panel.
    /// </summary>
    const float CurtainHeight = 84, CurtainBelowEdge = 60;

    /// <summary>The vertical position of the hidden panel, low enough to hide its curtain too.</summary>
    const float HiddenY = -354;

    /// <summary>How far the panel moves up for a banner.</summary>
    public const float RiseAboveBanner = 22;

    /// <summary>The distance between the buttons and the lower edge, and how far they move up for a banner.</summary>
    const float ButtonsBottom = 68, ButtonsRise = 50;

    /// <summary>The space around the buttons when the panel is beside the board.</summary>
    const float Padding = 40;

    static readonly Motion SlideMotion = Motion.Of("panelSlide");

    readonly UiComponent _boosterPanel, _curtainsPanel, _curtain, _panelBelow, _panelBeside, _stage;
    readonly Grid _boostersContainer;

    public BoosterSubpanel()
    {
        Object.Add(new WindowShape(Arrange));
        Add(_boosterPanel = new Area
        {
            Active = false,
            Children =
            [
                _curtainsPanel = new Area
                {
                    With = [new BannerRoom(RiseAboveBanner)],
                    Children = [_curtain = new Curtain { SoftEdge = CurtainHeight, Place = Place.BottomBar(CurtainHeight, Height - CurtainBelowEdge) }],
                },
                _panelBelow = new BottomPanel(Height) { TakesRays = true, With = [new BannerRoom(RiseAboveBanner)] },
                new ButtonsArea
                {
                    With = [new BannerRoom(ButtonsRise)],
                    Children =
                    [
                        _stage = new Area
                        {
                            Children =
                            [
                                _panelBeside = new Card { Material = Surface.Deep, TakesRays = true },
                                _boostersContainer = new() { Cell = BoosterSlot.Size, Spacing = new(Spacing), Align = Align.Centre },
                            ],
                        },
                    ],
                },
            ],
        });
    }

    /// <summary>The position of the hidden panel; when it is visible, it is at (0, 0).</summary>
    static Vector2 HidePositionPanel => WindowShape.IsWide ? new(WindowShape.BesideBoard, 0) : new(0, HiddenY);

    /// <summary>Contains the buttons. Its surface is that of the panel behind them, so the rings around their counts have its colour.</summary>
    sealed class ButtonsArea : UiComponent, ISurfaced
    {
        public Surface Surface => Surface.Deep;
    }

    void Arrange(bool isWide)
    {
        (_curtain.Active, _panelBelow.Active, _panelBeside.Active) = (!isWide, !isWide, isWide);
        _stage.Place = WindowShape.Stage;
        _boostersContainer.Columns = isWide ? 1 : Math.Max(_buttons.Length, 1);
        var size = _boostersContainer.PreferredSize;
        // In a wide window, the middle of the buttons is on one line with the other buttons on the right.
        var fromRight = WideCorners.ButtonLine - size.X / 2;
        _boostersContainer.Place = isWide ? Place.Right(fromRight, size.X, size.Y) : Place.BottomBar(size.Y, ButtonsBottom);
        _panelBeside.Place = Place.Right(fromRight - Padding, size.X + 2 * Padding, size.Y + 2 * Padding);
    }
}
