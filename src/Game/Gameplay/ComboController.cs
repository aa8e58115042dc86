using Engine;
using Gameplay.Level.Revedo;
using Kesh.Services;
using PelkoCombo;
using Services;

namespace Gameplay;

/// <summary>
/// Feeds the level's combo: collected arrows add to it, taps on blocked arrows reset it, and each frame advances its time.
/// </summary>
public sealed class ComboController : IService
{
    ComboComponentsProvider _provider = null!;
    Combo? _combo;
    IVuzuroVoriviveru? _board;

    public void Init()
    {
        _provider = LocalServiceContainer.Get<ComboComponentsProvider>()!;
        _provider.Updated += StartUpdate;
        _provider.Cleared += StopUpdate;
        if (_provider is { Combo: not null, Presenter: not null })
            StartUpdate();
    }

    public void DeInit()
    {
        StopUpdate();
        _provider.Updated -= StartUpdate;
        _provider.Cleared -= StopUpdate;
    }

    /// <summary>Stops feeding the combo. Called on a win, so that arrows that still leave the board don't count.</summary>
    public void StopUpdate()
    {
        if (_board == null)
            return;
        _board.onCollected -= OnCollected;
        _board.onLockedClick -= OnLockedClick;
        _board = null;
        GlobalService.GameTimer.Update.RemoveListener(OnUpdate);
    }

    void StartUpdate()
    {
        StopUpdate();
        (_combo, _board) = (_provider.Combo, ServiceLocator.VuzuroVoriviveru);
        _board.onCollected += OnCollected;
        _board.onLockedClick += OnLockedClick;
        GlobalService.GameTimer.Update.AddListener(OnUpdate);
    }

    void OnCollected(Arrow arrow) => _combo!.Add();
    void OnLockedClick(ArrowCollision collision) => _combo!.Reset();
    void OnUpdate() => _combo!.Update(Time.Delta);
}
