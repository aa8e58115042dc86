/// <summary>Converts names of notes to pitches: "A4" is 440 Hz, "F#5" the F sharp above it.</summary>
static class Notes
{
    /// <summary>The notes of an octave, each at its number of semitones above C.</summary>
    const string Steps = "C D EF G A B";

    /// <summary>The ten notes from D4 up that the game's sounds use. Any of them sound well together.</summary>
    public static readonly string[] Pentatonic = ["D4", "E4", "F#4", "A4", "B4", "D5", "E5", "F#5", "A5", "B5"];

    public static double Hz(string note)
    {
        var semitone = Steps.IndexOf(note[0]) + (note[1] == '#' ? 1 : 0);
        var octave = note[^1] - '0';
        return 440 * Math.Pow(2, octave - 4 + (semitone - 9) / 12.0);
    }

    /// <summary>Returns the factor that raises a frequency by this many semitones.</summary>
    public static double Semitones(double count) => Math.Pow(2, count / 12);
}
