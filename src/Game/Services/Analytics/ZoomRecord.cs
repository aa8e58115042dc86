using DataStorage;
using Engine;
using Engine.Drawing;
using Gameplay.Level.Revedo;

namespace Services.Analytics;

/// <summary>
/// Records the zooms that the player uses in each turn of a level. A turn ends when an arrow flies off. Zooms are the camera's
/// times ten, truncated to integers.
/// </summary>
sealed class ZoomRecord
{
    const int Factor = 10;

    /// <summary>The shortest time between two zooms that are recorded in the same turn.</summary>
    static readonly TimeSpan ShortestPause = TimeSpan.FromSeconds(1);

    ZoomControl? _cameraZoom;
    IVuzuroVoriviveru? _vuzuroVoriviveru;
    DateTime _lastZoomUpdateTimestamp;

    static AnalyticsData State => Data.Meta.Analytics;

    /// <summary>The camera's smallest and largest zoom, rounded instead of truncated; both 0 if there is no camera.</summary>
    public (int Minimum, int Maximum) Limits =>
        _cameraZoom.IsGone() ? (0, 0) : ((int)MathF.Round(_cameraZoom.Minimum * Factor), (int)MathF.Round(_cameraZoom.Maximum * Factor));

    public void Begin()
    {
        End();
        _cameraZoom = App.Current.World.Find<ZoomControl>();
        if (_cameraZoom == null)
            return;
        _vuzuroVoriviveru = ServiceLocator.VuzuroVoriviveru;
        _vuzuroVoriviveru.onCollected += OnCollected;
        ServiceLocator.Timer.Update.AddListener(OnUpdate);
    }

    public void End()
    {
        State.ZoomLevelTurn.Value = 0;
        ServiceLocator.Timer.Update.RemoveListener(OnUpdate);
        _vuzuroVoriviveru?.onCollected -= OnCollected;
        (_vuzuroVoriviveru, _cameraZoom) = (null, null);
    }

    /// <summary>Returns each zoom in the saved record, and the number of turns in which it was used.</summary>
    public static (IEnumerable<int> Zooms, IEnumerable<int> Turns) Summary()
    {
        var turns = new OrderedDictionary<int, int>();
        foreach (var item in State.LevelZoomData)
            foreach (var zoom in item.ZoomValues)
                turns[zoom] = turns.GetValueOrDefault(zoom) + 1;
        return (turns.Keys, turns.Values);
    }

    void OnCollected(Arrow arrow) => State.ZoomLevelTurn.Value++;

    void OnUpdate()
    {
        if (_cameraZoom.IsGone())
            return;
        var zoom = (int)(_cameraZoom.Zoom * Factor);
        var turn = State.ZoomLevelTurn.Value;
        if (State.LevelZoomData is not [.., { } last] || last.TurnNumber != turn)
        {
            State.LevelZoomData.Add(new() { TurnNumber = turn, ZoomValues = [zoom] });
            // The second zoom of a turn is recorded without a pause.
            _lastZoomUpdateTimestamp = default;
            return;
        }
        if (last.ZoomValues.Contains(zoom) || App.Now - _lastZoomUpdateTimestamp <= ShortestPause)
            return;
        last.ZoomValues.Add(zoom);
        State.LevelZoomData.ElementChanged();
        _lastZoomUpdateTimestamp = App.Now;
    }
}
