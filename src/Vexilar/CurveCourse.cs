using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>A value of a body is the same everywhere, or follows a curve: the whole curve on each piece, or one whose times are lengths.</summary>
public enum CurveFunctionMode { Fixed, Function, FunctionLength }

/// <summary>Walks along a curve that a value of a body follows.</summary>
sealed class CurveCourse
{
    Curve? _curve;
    int _nextKey;
    float _timeOfLength, _travelled;

    public float Value { get; private set; }

    /// <summary>The way to the next key; endless behind the last one.</summary>
    public float ToNext { get; private set; }

    public bool IsCurved => _curve != null;

    public void Begin(CurveFunctionMode mode, Curve curve, float fixedValue, float length)
    {
        _curve = mode == CurveFunctionMode.Fixed ? null : curve;
        _timeOfLength = mode == CurveFunctionMode.Function ? curve.Length / MathF.Max(length, Utilities.errorRate) : 1;
        (_nextKey, _travelled, Value) = (0, 0, fixedValue);
        PassKeys();
        Read();
    }

    /// <summary>A key that is just reached counts as passed, so that rounding can't hold the walk up.</summary>
    public void Move(float distance)
    {
        if (distance >= ToNext)
            _nextKey++;
        _travelled += distance;
        PassKeys();
        Read();
    }

    void PassKeys()
    {
        while (_curve != null && _nextKey < _curve.Keys.Count && _curve.Keys[_nextKey].Time <= _travelled * _timeOfLength)
            _nextKey++;
    }

    void Read()
    {
        ToNext = float.PositiveInfinity;
        if (_curve is null)
            return;
        var time = _travelled * _timeOfLength;
        Value = _curve.Evaluate(time);
        if (_nextKey < _curve.Keys.Count)
            ToNext = (_curve.Keys[_nextKey].Time - time) / _timeOfLength;
    }
}
