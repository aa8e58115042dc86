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
    Arrow? _selected;

    /// <summary>The duration of the camera's movement to the arrow, in seconds.</summary>
    public float Duration { get; init; } = 1;

    public bool ShowNext()
    {
        // The player asks again instead of tapping the highlighted arrow, so it flies off by itself.
        if (_selected is { Collected: false } shown)
            shown.OnClick();
        if (riruvu.Revedo.FirstOrDefault(static arrow => !arrow.Collected && !ArrowPathBuilder.Build(arrow).Locked) is not { } next)
            return false;
        _selected = next;
        var view = riruvu.GetView(next);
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
