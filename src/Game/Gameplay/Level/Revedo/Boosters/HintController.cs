using Engine;
using Engine.Tasks;
using Infrastructure;
using Kesh.Services;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Finds an arrow that is free to fly, highlights it and moves the camera to it.</summary>
public sealed class HintController(VuzuroVoriviveru riruvu) : Component, IHintController
{
    /// <summary>The duration of the camera's movement to the arrow, in seconds.</summary>
    public float Duration { get; init; } = 1;

    /// <summary>The arrow that the last hint in this level highlighted; null if there was none or the arrow has left.</summary>
    Arrow? Highlighted => riruvu.Revedo.ElementAtOrDefault(Data.Meta.HintedArrow.Value) is { Collected: false } arrow ? arrow : null;

    public bool ShowNext()
    {
        // The player asks again instead of tapping the highlighted arrow, so it flies off by itself.
        Highlighted?.OnClick();
        // That may have been the last move.
        if (ServiceLocator.LoseConditionsController.IsLevelLost())
            return false;
        Data.Meta.HintedArrow.Value = Array.FindIndex([.. riruvu.Revedo], static arrow => !arrow.Collected && !ArrowPathBuilder.Build(arrow).Locked);
        return ShowAgain();
    }

    public bool ShowAgain()
    {
        if (Highlighted is not { } arrow)
            return false;
        var view = riruvu.GetView(arrow);
        view?.SceneObject.Get<IHintAnimation>()?.Animate();
        MoveCameraToArrow(view?.Head);
        ServiceLocator.AudioService.Play("Hint").Forget();
        return true;
    }

    protected override void OnCreated() => GlobalServiceContainer.Register<IHintController>(this);

    void MoveCameraToArrow(Transform? target)
    {
        if (target != null)
            Data.Scene.MainCamera?.Object.FindAbove<LevelZoomController>()?.LookAt(target.Position, Duration);
    }
}

public sealed class HintBoosterController : BoosterController
{
    readonly IHintController _hint = ServiceLocator.BoosterHint;

    public override BoosterUsingResult TryUse(CancellationToken cancellation) => BoosterUsingResult.FromBool(_hint.ShowNext());
}
