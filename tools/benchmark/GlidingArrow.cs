using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Drawing;

namespace Benchmark;

/// <summary>An arrow that glides to and fro along its own cells while it runs.</summary>
sealed class GlidingArrow : Component
{
    const float Bend = 0.42f;
    const int StepsOfBend = 8;
    const float Way = 0.5f;

    static readonly Shape Head = Shape.Polygon([new(0.44f, 0), new(-0.2f, 0.36f), new(-0.06f, 0), new(-0.2f, -0.36f)], 0.07f, 0.09f, 0.03f, 0.09f);
    static readonly Shape Tail = Shape.Polygon(
        [new(0.2f, 0.13f), new(0.02f, 0.31f), new(-0.42f, 0.31f), new(-0.24f, 0), new(-0.42f, -0.31f), new(0.02f, -0.31f), new(0.2f, -0.13f)],
        0.03f, 0.06f, 0.07f, 0.03f, 0.07f, 0.06f, 0.03f);

    readonly List<Vector3> _route = [], _shown = [];
    readonly LineRenderer _line;

    public GlidingArrow(Vector3[] cells, Color color)
    {
        _line = Object.Add(new LineRenderer { Width = 0.26f, StartColor = color, EndColor = color, StartShape = Tail, EndShape = Head });
        _route.Add(cells[0]);
        for (var i = 1; i < cells.Length - 1; i++)
            AddCorner(cells[i - 1], cells[i], cells[i + 1]);
        _route.Add(cells[^1]);
        Show(0);
    }

    protected override void OnFrame() => Show(Way * (0.5f - 0.5f * MathF.Cos((float)Time.Now * 3)));

    void AddCorner(Vector3 before, Vector3 at, Vector3 after)
    {
        var (from, to) = (at + (before - at) * Bend, at + (after - at) * Bend);
        if (before + after == at * 2)
            return;
        var centre = from + to - at;
        for (var i = 0; i <= StepsOfBend; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI / 2 * i / StepsOfBend);
            _route.Add(centre + (from - centre) * cosine + (to - centre) * sine);
        }
    }

    /// <summary>The route from a distance on, its end pushed straight ahead by as much.</summary>
    void Show(float distance)
    {
        _shown.Clear();
        var passed = 0f;
        for (var i = 1; i < _route.Count; i++)
        {
            var length = Vector3.Distance(_route[i - 1], _route[i]);
            if (_shown.Count > 0)
                _shown.Add(_route[i - 1]);
            else if (passed + length > distance)
                _shown.Add(Vector3.Lerp(_route[i - 1], _route[i], (distance - passed) / length));
            passed += length;
        }
        _shown.Add(_route[^1] + Vector3.Normalize(_route[^1] - _route[^2]) * distance);
        _line.SetPoints(CollectionsMarshal.AsSpan(_shown));
    }
}
