using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>How a value changes along a body: not at all, by a curve that is stretched over each piece, or by one whose times are lengths.</summary>
public enum CurveFunctionMode { Fixed, Function, FunctionLength }

/// <summary>Determines a value that may change along a body, such as its width, at each place of the body.</summary>
sealed class CurveCourse
{
    Curve? _curve;
    int _nextKey;
    float _timePerUnit, _travelled;

    public float Value { get; private set; }

    /// <summary>The distance to the curve's next key; infinite after the last one.</summary>
    public float ToNext { get; private set; }

    public bool IsCurved => _curve != null;

    public void Begin(CurveFunctionMode mode, Curve curve, float fixedValue, float length)
    {
        _curve = mode == CurveFunctionMode.Fixed ? null : curve;
        _timePerUnit = mode == CurveFunctionMode.Function ? curve.Length / MathF.Max(length, Utilities.errorRate) : 1;
        (_nextKey, _travelled, Value) = (0, 0, fixedValue);
        PassKeys();
        Evaluate();
    }

    /// <summary>
    /// Advances along the body. A key that is just reached counts as passed: by rounding, it could otherwise stay ahead for ever.
    /// </summary>
    public void Move(float distance)
    {
        if (distance >= ToNext)
            _nextKey++;
        _travelled += distance;
        PassKeys();
        Evaluate();
    }

    void PassKeys()
    {
        while (_curve != null && _nextKey < _curve.Keys.Count && _curve.Keys[_nextKey].Time <= _travelled * _timePerUnit)
            _nextKey++;
    }

    void Evaluate()
    {
        ToNext = float.PositiveInfinity;
        if (_curve is null)
            return;
        var time = _travelled * _timePerUnit;
        Value = _curve.Evaluate(time);
        if (_nextKey < _curve.Keys.Count)
            ToNext = (_curve.Keys[_nextKey].Time - time) / _timePerUnit;
    }
}
