using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>Determines the colour at each place of a body, whose colours repeat. Colours without length are skipped.</summary>
sealed class ColorCourse
{
    List<PathColor> _colors = [];
    int _index;

    /// <summary>The distance to the next colour; infinite if there is none.</summary>
    public float ToNext { get; private set; }

    public SKColor Color
    {
        get
        {
            var color = _colors[_index];
            return float.IsInfinity(ToNext) ? color.startColor : PathColor.Blend(color.startColor, color.endColor, 1 - ToNext / color.length);
        }
    }

    /// <summary>Returns to the start of the body.</summary>
    /// <param name="displacement">The offset of the colours along the body.</param>
    public void Begin(List<PathColor> colors, float displacement)
    {
        (_colors, _index, ToNext) = (colors, 0, float.PositiveInfinity);
        var totalLength = 0f;
        foreach (var color in colors)
            totalLength += color.length;
        if (totalLength < Utilities.errorRate)
            return;
        var passed = Utilities.Wrap(totalLength, -displacement);
        while (passed >= colors[_index].length)
        {
            passed -= colors[_index].length;
            _index = (_index + 1) % colors.Count;
        }
        ToNext = colors[_index].length - passed;
    }

    /// <summary>Advances along the body. Exactly at the end of a colour, that colour is still the current one.</summary>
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
