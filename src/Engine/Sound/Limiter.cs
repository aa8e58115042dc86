namespace Engine.Sound;

/// <summary>
/// Lowers the volume of the mix where it would otherwise be distorted. The output is delayed by a few milliseconds, so that the
/// gain can fall before the loud part begins.
/// </summary>
public sealed class Limiter
{
    /// <summary>
    /// The highest amplitude of the output. It is below 1, as the signal can be a little higher between two samples.
    /// </summary>
    public const float Ceiling = 0.9f;

    /// <summary>
    /// The number of samples in a block. The gain is chosen at the edges of the blocks and interpolated in between.
    /// </summary>
    const int BlockSize = 128;

    /// <summary>The maximum rise of the gain within a block. From half to full it takes almost a second.</summary>
    const float Rise = 0.0016f;

    const int MaxChannels = 8;

    /// <summary>
    /// A ring buffer of two blocks. While the third block arrives, the first is played and the second waits: each arriving sample
    /// replaces the one just played.
    /// </summary>
    readonly float[] _delayed = new float[2 * BlockSize * MaxChannels];

    /// <summary>The index in the ring buffer of the sample that is played next.</summary>
    int _index;

    /// <summary>The highest amplitudes of the block that is arriving, and of the one that waits.</summary>
    float _arrivingPeak, _waitingPeak;

    /// <summary>The gains at the start and at the end of the block that is played now.</summary>
    float _startGain = 1, _endGain = 1;

    /// <summary>Replaces the samples, with interleaved channels, by the delayed and limited ones.</summary>
    public void Run(Span<float> mix, int channels)
    {
        for (; mix.Length >= channels; mix = mix[channels..])
        {
            var gain = _startGain + (_endGain - _startGain) * (_index % BlockSize) / BlockSize;
            var delayed = _delayed.AsSpan(_index * MaxChannels, channels);
            for (var i = 0; i < channels; i++)
            {
                _arrivingPeak = Math.Max(_arrivingPeak, Math.Abs(mix[i]));
                (mix[i], delayed[i]) = (delayed[i] * gain, mix[i]);
            }
            _index = (_index + 1) % (2 * BlockSize);
            if (_index % BlockSize == 0)
                ChooseGain();
        }
    }

    /// <summary>
    /// Chooses the gain at the end of the block that has waited and is played now. It is low enough for that block and for the one
    /// that has just arrived, which is played after it.
    /// </summary>
    void ChooseGain()
    {
        var safeGain = Ceiling / Math.Max(Ceiling, Math.Max(_waitingPeak, _arrivingPeak));
        (_startGain, _endGain) = (_endGain, Math.Min(_endGain + Rise, safeGain));
        (_waitingPeak, _arrivingPeak) = (_arrivingPeak, 0);
    }
}
