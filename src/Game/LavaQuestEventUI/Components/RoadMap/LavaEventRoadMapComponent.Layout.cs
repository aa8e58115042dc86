using Components.EventInformation.Animations;
using Components.EventInformation.Results;
using Engine;
using Engine.Interface;
using Kesh.LavaQuestEventUI.Components;
using LavaQuestEventUI.Components.Animation;
using LavaQuestEventUI.Components.Decals;
using LavaQuestEventUI.Components.EventInformation;
using Look;
using UI.Components.BaseUIComponent;

namespace LavaQuestEventUI.Components;

partial class LavaEventRoadMapComponent : UiComponent
{
    const float RiverWidth = 880;

    /// <summary>The width of the three columns in which the steps zigzag.</summary>
    const float FieldWidth = 750;

    const int MiddleColumn = 1;

    /// <summary>
    /// The height of the row of a step, in canvas units. It lets a whole road of seven steps fit into the view, even above a
    /// banner.
    /// </summary>
    const float RowHeight = 155;

    /// <summary>
    /// The distance between the middle of the trophy's stone and the road's upper end, and that between the middle of the bank
    /// and the lower end.
    /// </summary>
    const float TrophyFromTop = 232, BankFromBottom = 60;

    const float TrophySize = 126;

    const float PanelsBelow = 124, PanelsApart = 16, PanelHeight = 48;
    const float CurrentScale = 1.34f, PlayerAbove = 70, PlayerAboveBank = 42, NumberSize = 54, CheckSize = 56;

    /// <summary>How far the river extends beyond the road, so that its ends can never be seen.</summary>
    const float Beyond = 400;

    /// <summary>
    /// The place of the layers on the road. Positions in them are relative to its lower end, so they stay when it grows at the upper one.
    /// </summary>
    static readonly Place OnRoad = Place.Column().HeldAt(0.5f, 0);

    readonly StepViewsControllerComponent _stepViews;
    readonly ParticipantViewsControllerComponent _participantViews;
    readonly RoadMapScrollRectController _scrollRectController;
    readonly RoadMapDecalsComponent _decals;
    readonly RoadCamera _camera = new();
    readonly LavaHaze _haze = new();
    readonly StepViewComponent _finalStepViews = NewTrophyStep();
    readonly UiComponent _road, _grandPrizeRect;

    public LavaEventRoadMapComponent()
    {
        var (feathers, steps, thrownOut, birds) = (Layer(), Layer(), Layer(), Layer());
        var decals = new Area { Place = Place.Column(RiverWidth) };
        var wakes = new JumpWakes { Place = OnRoad };
        var input = new CanvasGroup();
        _road = new Area
        {
            // The height without steps. Placing them adds that of their rows.
            Place = Place.TopBar(TrophyFromTop + BankFromBottom),
            Children = [new LavaRiver { Place = Place.Fill(top: -Beyond, bottom: -Beyond) }, decals, steps, feathers, wakes, thrownOut, _finalStepViews, birds],
        };
        var view = new ScrollView { Content = _road };
        // The trophy stands on the last step.
        _grandPrizeRect = _finalStepViews;
        _decals = new RandomPlaceDecalsComponent { Parent = decals, DecalTemplates = [NewBubble, NewSpark], CellSize = 360 };
        _scrollRectController = new() { ScrollRect = view, InputsHandler = input };
        _stepViews = new()
        {
            RegularStepTemplate = NewStep,
            FirstStepTemplate = NewBank,
            LastStepInstance = _finalStepViews,
            InstancesParent = steps,
            PositionsSetter = new StepInstancesScrollPlacerBy3Columns
            {
                ScrollContent = _road, FieldWidth = FieldWidth, RowHeight = RowHeight,
                // The first row is that of the bank, which is in its middle.
                FirstColumns = [MiddleColumn], BottomOffset = BankFromBottom - RowHeight / 2, GapAfterFirstRow = 0,
            },
        };
        _participantViews = new()
        {
            PlayerViewTemplate = static () => new PlayerAvatarViewWithBackgroundComponent { Place = Place.Bottom(0, 0, 0) },
            InstancesParent = birds,
            Animation = new ParticipantViewsAnimationJumpComponent
            {
                ThrowOutParent = thrownOut,
                ThrowOutPlayerAnimationContainerTemplate = () => new() { FeathersParent = feathers },
                Wakes = wakes,
            },
        };
        foreach (var component in (Component[])[_stepViews, _stepViews.PositionsSetter, _participantViews, _participantViews.Animation, _scrollRectController, _decals])
            Object.Add(component);
        Add(new Mask { Children = [new Area { With = [_camera, input], Children = [view] }, _haze] });
    }

    static Area Layer() => new() { Place = OnRoad };

    static StepViewComponent NewStep()
    {
        var number = new Heading { FontSize = NumberSize };
        return NewStep(number, new Icon("check", CheckSize), number);
    }

    static StepViewComponent NewTrophyStep()
    {
        var step = NewStep(new Area(), new Area(), number: null);
        step.Place = Place.Top(TrophyFromTop - Stone.Size.Y / 2, Stone.Size);
        step.Add(new Icon("trophy") { Place = Place.Bottom(40, TrophySize, TrophySize), With = [new GrandPrizePanelAnimationComponent { MoveOffsetY = 10, HalfCycleDuration = 1.2f }] });
        return step;
    }

    /// <summary>Creates a stone with a look for each state: ahead, done, and golden for the current step.</summary>
    static StepViewComponent NewStep(UiComponent ahead, UiComponent done, Text? number)
    {
        UIElement future = NewLook(ahead), passed = NewLook(done);
        // The golden stone is larger, and covers the usual one.
        var current = NewLook(new Stone { State = StoneState.Current, Place = Place.Centre(CurrentScale * Stone.Size) });
        UiComponent playerLanding = new Area { Place = Place.Centre(0, 0, y: -PlayerAbove) };
        UiComponent othersLanding = new Area { Place = Place.Centre(290, 50, y: -25) };
        UiComponent besideStone = new Area { Place = Place.Centre(150, 30, x: 228, y: -12) };
        var stone = new Stone { Children = [future, passed] };
        return new()
        {
            Place = Place.Bottom(0, Stone.Size),
            IndexStepLabel = number,
            With =
            [
                new StepInstanceViewAnimationSwitcher { FutureState = future, PassedState = passed, CurrentState = current },
                new RectSurfacePositionProvider { PlayerSurfacePoint = playerLanding, InsideSurfaceRect = othersLanding, OutsideSurfaceRect = besideStone },
            ],
            Children =
            [
                stone, current, playerLanding, othersLanding, besideStone,
                new Row
                {
                    Place = Place.Centre(FieldWidth, PanelHeight, y: PanelsBelow),
                    Spacing = PanelsApart,
                    Children =
                    [
                        Fill(new MembersCountPanelComponent(), "feather", new Text { With = [new ParticipantsIndicatorComponent { Format = "{0}" }] }),
                        Fill(new ShowRewardPanelAnimationComponent(), "coin", new Text { With = [new EventCurrentPrizeInfoComponent()] }),
                    ],
                },
            ],
        };
    }

    /// <summary>Adds an icon and a number to a panel, and fits its width to them.</summary>
    static UiComponent Fill(UiComponent panel, string icon, Text number)
    {
        number.FontSize = 32;
        (panel.Active, panel.Place) = (false, Place.Centre(0, PanelHeight));
        panel.Object.Add(new HorizontalList());
        panel.Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
        panel.Add(new Pill { Place = Place.Centre(Pill.FittingWidth, PanelHeight), Children = [new Icon(icon, 32), number] });
        return panel;
    }

    /// <summary>Creates the bank, from which all birds start.</summary>
    static StepViewComponent NewBank()
    {
        UiComponent playerStart = new Area { Place = Place.Centre(0, 0, y: -PlayerAboveBank) }, othersStart = new Area { Place = Place.Centre(800, 80) };
        return new()
        {
            Place = Place.Bottom(0, Stone.Size),
            With = [new RectSurfacePositionProvider { PlayerSurfacePoint = playerStart, InsideSurfaceRect = othersStart, OutsideSurfaceRect = othersStart }],
            Children = [new LavaBank { Place = Place.Centre(4 * Canvas.DesignWidth, 1000, y: 508) }, playerStart, othersStart],
        };
    }

    static UIElement NewLook(UiComponent look) => new() { With = [new CanvasGroup()], Animation = new FadeShowHideAnimationDefault(), Children = [look] };

    static Graphic NewBubble() => new LavaBubble { Place = Place.Centre(34, 34) };
    static Graphic NewSpark() => new LavaBubble { Place = Place.Centre(18, 18) };
}
