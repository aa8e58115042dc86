using System.Numerics;
using DataStorage;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Kesh.Services.Ui;
using Look;

namespace UI.Components.Boosters;

/// <summary>The panel with the boosters, below the board or beside it.</summary>
public sealed partial class BoosterSubpanel : UiComponent, ISubpanelController
{
    BoosterButton[] _buttons = [];
    Tween? _visibleSequence;

    public IReadOnlyList<BoosterButton> Buttons => _buttons;

    /// <summary>Creates a button for each of the boosters, in their order.</summary>
    public void SetupBoosters(IEnumerable<BoostersConfig.BoosterData> boosters, Func<BoosterType, BoosterController> controllerFactory)
    {
        _buttons = [.. boosters.Select(booster => MakeButton(booster.Type, controllerFactory(booster.Type)))];
        _boostersContainer.Add(_buttons);
        Arrange(WindowShape.IsWide);
        // The panel stays hidden until the first booster is unlocked.
        _boosterPanel.Active = _buttons.Length > 0;
    }

    public void Init()
    {
        Active = false;
        // Curtains fade the board out towards the panel.
        _curtainsPanel.Active = Data.Configs.Start.UseCurtains;
        Data.Scene.RegisterReference(this);
    }

    public void DeInit()
    {
        foreach (var button in _buttons)
            button.DeInit();
        Data.Scene.TryRemoveReference<BoosterSubpanel>();
    }

    public void SetVisible(bool visible)
    {
        if (visible)
            Active = true;
        var slide = visible ? Slide(HidePositionPanel, Vector2.Zero) : Slide(Vector2.Zero, HidePositionPanel);
        if (!visible)
            slide.OnComplete(() => Active = false);
    }

    protected override void OnDisabled() => _visibleSequence?.End();

    static BoosterButton MakeButton(BoosterType type, BoosterController controller)
    {
        var button = new BoosterButton();
        button.Assign(type, Data.Configs.Visual.GetItemVisualData(type)!, controller.CanUseForFree);
        return button;
    }

    Tween Slide(Vector2 from, Vector2 to)
    {
        _visibleSequence?.End();
        _boosterPanel.Rect.AnchoredPosition = from;
        return _visibleSequence = _boosterPanel.Rect.TweenAnchoredPosition(to, SlideMotion.Seconds).Ease(SlideMotion.Curve);
    }
}
