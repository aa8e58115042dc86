using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>Walks along the colours of a body. They repeat; those without length are left out.</summary>
sealed class ColorCourse
{
    List<PathColor> _colors = [];
    int _index;

    /// <summary>The way to the next colour; endless when there is none.</summary>
    public float ToNext { get; private set; }

    public SKColor Color
    {
        get
        {
            var color = _colors[_index];
            return float.IsInfinity(ToNext) ? color.startColor : PathColor.Blend(color.startColor, color.endColor, 1 - ToNext / color.length);
        }
    }

    /// <summary>Begins with the first colour, or before or behind it when the colours are pushed ahead or back.</summary>
    public void Begin(List<PathColor> colors, float displacement)
    {
        (_colors, _index, ToNext) = (colors, 0, float.PositiveInfinity);
        var whole = 0f;
        foreach (var color in colors)
            whole += color.length;
        if (whole < Utilities.errorRate)
            return;
        var passed = Utilities.PlaceIn(whole, -displacement);
        while (passed >= colors[_index].length)
        {
            passed -= colors[_index].length;
            _index = (_index + 1) % colors.Count;
        }
        ToNext = colors[_index].length - passed;
    }

    /// <summary>At the exact end of a colour it is still the current one.</summary>
    public void Move(float distance)
    {
        while (distance > ToNext)
        {
            distance -= ToNext;
            BeginNext();
        }
        ToNext -= distance;
    }

    public void BeginNext()
    {
        do
            _index = (_index + 1) % _colors.Count;
        while (_colors[_index].length <= 0);
        ToNext = _colors[_index].length;
    }
}
