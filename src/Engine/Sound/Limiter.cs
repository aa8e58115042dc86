namespace Engine.Sound;

/// <summary>
/// Turns the whole mix down where it would be too loud for the loudspeaker and crackle; all else passes as it is. Everything
/// is heard a few thousandths of a second later, so that the gain can fall before the loud part comes.
/// </summary>
public sealed class Limiter
{
    /// <summary>Not quite 1, as the sound may swing a little higher between two samples.</summary>
    public const float Ceiling = 0.9f;

    /// <summary>The gain is chosen for the edges of pieces of so many samples, and moves evenly from one to the next.</summary>
    const int Piece = 128;

    /// <summary>How much the gain rises in a piece at most. From half to full it takes almost a second.</summary>
    const float Rise = 0.0016f;

    const int MostChannels = 8;

    /// <summary>The piece that is heard now, and the next one. What arrives takes the place of what was heard.</summary>
    readonly float[] _waiting = new float[2 * Piece * MostChannels];

    int _next;
    float _loudest, _loudestBefore;
    float _gain = 1, _nextGain = 1;

    /// <summary>Takes any number of samples, the channels side by side, and puts those that are heard now in their place.</summary>
    public void Run(Span<float> mix, int channels)
    {
        for (; mix.Length >= channels; mix = mix[channels..])
        {
            var gain = _gain + (_nextGain - _gain) * (_next % Piece) / Piece;
            var waiting = _waiting.AsSpan(_next * MostChannels, channels);
            for (var i = 0; i < channels; i++)
            {
                _loudest = Math.Max(_loudest, Math.Abs(mix[i]));
                (mix[i], waiting[i]) = (waiting[i] * gain, mix[i]);
            }
            _next = (_next + 1) % (2 * Piece);
            if (_next % Piece == 0)
                ChooseGain();
        }
    }

    /// <summary>At its edge, the gain must do for the piece before and for the one after.</summary>
    void ChooseGain()
    {
        var bearable = Ceiling / Math.Max(Ceiling, Math.Max(_loudest, _loudestBefore));
        (_gain, _nextGain) = (_nextGain, Math.Min(_nextGain + Rise, bearable));
        (_loudestBefore, _loudest) = (_loudest, 0);
    }
}
