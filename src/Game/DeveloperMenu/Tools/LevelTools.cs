using DataStorage;
using Engine;
using Engine.Interface;
using Look;
using UI.Screens;
using UI.SubPanels;

namespace Tools.Debug;

/// <summary>
/// Developers' tools next to the menu button: a frame counter, and buttons that end or solve the level. Each can be switched on.
/// </summary>
sealed class LevelTools : UiComponent
{
    const float ButtonHeight = 96, Gap = 16;

    readonly WinLoseSubpanel _winLose = new();
    readonly DebugScreen _solve;
    readonly FrameCounter _frames = new();
    readonly VerticalList _list;

    public LevelTools()
    {
        var solve = new PillButton("Solve");
        solve.Object.Add(new ButtonCompletedLevel(solve));
        // A DebugScreen shows a button that developers switch on and off. Here it is a row of the list instead of a whole screen.
        _solve = new DebugScreen(solve) { Place = Place.TopBar(ButtonHeight) };
        Add(_list = new VerticalList { Spacing = Gap, Children = [_frames, _winLose, _solve], With = [new ContentFitter()] });
    }

    protected override void OnStarted()
    {
        _winLose.Init();
        _solve.Init();
    }

    protected override void OnFrame()
    {
        var hasButtons = Data.Debug.ButtonCompletedLevel.Value && Whereabouts.IsPlaying;
        _winLose.SetVisible(hasButtons);
        _solve.Active = hasButtons;
        _frames.Active = Data.Debug.FPSEnabled.Value;
        // Below the button in the upper half of the window, above it in the lower half.
        var height = _list.Rect.Height;
        var distance = Rect.Height + Gap;
        _list.Place = Rect.Middle.Y > Display.Height / 2 ? Place.TopBar(height, distance) : Place.BottomBar(height, distance);
    }

    protected override void OnDestroyed()
    {
        _winLose.DeInit();
        _solve.DeInit();
    }
}
