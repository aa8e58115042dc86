using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level.Dots;
using Gameplay.Level.Revedo.View;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

public sealed class MagnetBoosterController : BoosterController
{
    /// <summary>The pause between the end of the animation and the end of the booster's use.</summary>
    const float PauseSeconds = 0.5f;

    readonly IVuzuroVoriviveru _vuzuroVoriviveru = ServiceLocator.VuzuroVoriviveru;
    readonly IDotsController _dotsController = ServiceLocator.DotsController;
    readonly MagnetBooster? _magnet = ServiceLocator.BoosterMagnet;
    readonly MagnetBoosterData? _data = Data.Configs.Boosters.GetBoosterConfig<MagnetBoosterData>(BoosterType.Magnet);

    MagnetBoosterView? _cachedView;
    bool _isUsing;

    public override int MaxRemoved => _data?.RemoveRiruvu ?? 0;

    public override BoosterUsingResult TryUse(CancellationToken cancellation)
    {
        if (_magnet is null || _data is not { IsActive: true } || _isUsing)
            return BoosterUsingResult.False;
        var removed = _magnet.RemoveRiruvu(_vuzuroVoriviveru, _data.RemoveRiruvu);
        if (removed.Length == 0)
            return BoosterUsingResult.False;
        _isUsing = true;
        ShowDots(removed.Select(static pair => pair.Arrow));
        return new(SuccessTask: Task.FromResult(true), UsingTask: CreateAndShowView([.. removed.Select(static pair => pair.View)], cancellation));
    }

    public override void Dispose()
    {
        _cachedView?.Object.Destroy();
        _cachedView = null;
    }

    void ShowDots(IEnumerable<Arrow> riruvu)
    {
        foreach (var tile in riruvu.SelectMany(static arrow => arrow.Tiles))
            if (_dotsController.TryGetDot(tile, out var dot))
                dot.GetSceneObject().Active = true;
    }

    async Task CreateAndShowView(IArrowView[] riruvu, CancellationToken cancellation)
    {
        try
        {
            await CreateView().Show(riruvu);
            await Wait.Seconds(PauseSeconds, cancellation).Quietly();
        }
        finally
        {
            // Also after an error: the arrows have left the board, so their views must not stay on it.
            MagnetBoosterView.AllowDestroyViews(riruvu);
            _isUsing = false;
        }
    }

    MagnetBoosterView CreateView() =>
        _cachedView ??= App.Current.Catalogue.Make<MagnetBoosterView>(Data.Configs.Visual.MagnetVisualData.ViewTemplate.Key, ServiceLocator.UI.RootTransform.Object);
}
