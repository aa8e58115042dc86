using Engine;
using Engine.Tasks;
using Look;

namespace Gameplay.LevelFeature;

public sealed partial class PipeFeatureView : AbstractLevelFeatureView<PipeFeatureData>, IDirectionSwitcherFeature
{
    /// <summary>How long the effect of a passing arrow is shown, in seconds.</summary>
    const float FxDuration = 1;

    CancellationTokenSource? _fxCts;

    public override LevelFeatureType FeatureType => LevelFeatureType.Pipe;
    public Cell Position => Model.Position;
    public PipeFeatureData.Type RotationType { get; private set; }

    /// <summary>Shows or hides the effect of an arrow of this colour that flies through the pipe.</summary>
    public void SetFxActive(bool active, Color? color = null)
    {
        _fxCts?.Cancel();
        if (active && color is { } arrowColor)
            _fxParticle.StartColor = arrowColor;
        // Deactivated first, so that an effect that is still running starts again.
        _fxObject.Active = false;
        _fxObject.Active = active;
        if (!active)
            return;
        PlaySound("Pipe");
        HideLater((_fxCts = new()).Token).Forget();
    }

    public override void Dispose()
    {
        SetFxActive(active: false);
        base.Dispose();
    }

    protected override void ConstructBody()
    {
        base.ConstructBody();
        Show(FeatureData.RotationType);
    }

    void Show(PipeFeatureData.Type rotationType)
    {
        RotationType = rotationType;
        var degrees = (int)rotationType;
        _visualRoot.LocalEuler = BoardPose.LyingFlat with { Z = degrees };
    }

    protected override void OnDisabled() => _fxCts?.Cancel();

    async Task HideLater(CancellationToken token)
    {
        await Wait.Seconds(FxDuration, token);
        _fxObject.Active = false;
    }
}
