/// <summary>
/// Plays recorded instruments from the sound font in Debian's fluid-soundfont-gm. Its license is stored beside the sounds.
/// </summary>
sealed class SampledFont(int rate)
{
    /// <summary>The numbers of instruments in the General MIDI standard.</summary>
    public const int Guitar = 24, ThumbPiano = 108;

    const string Font = "/usr/share/sounds/sf2/FluidR3_GM.sf2";

    /// <summary>Returns the notes played by one instrument, without reverberation.</summary>
    public Recording Play(int instrument, IReadOnlyList<Note> notes)
    {
        var folder = Directory.CreateTempSubdirectory("sounds").FullName;
        try
        {
            var (score, sound) = (Path.Combine(folder, "score.mid"), Path.Combine(folder, "sound.raw"));
            File.WriteAllBytes(score, Score(instrument, notes));
            // -R0 and -C0 turn off reverberation and chorus.
            Command.Run("fluidsynth", "-niq", "-R0", "-C0", "-g0.8", $"-r{rate}", "-Traw", "-Ofloat", $"-F{sound}", Font, score);
            const int FadeSeconds = 1;
            var bytes = File.ReadAllBytes(sound);
            var seconds = notes.Max(static note => note.At + note.Seconds) + FadeSeconds;
            return Recording.Of(rate, seconds, time =>
            {
                const int BytesOfBothEars = 2 * sizeof(float);
                var place = (int)Math.Round(time * rate) * BytesOfBothEars;
                return place + BytesOfBothEars > bytes.Length ? 0
                    : (BitConverter.ToSingle(bytes, place) + BitConverter.ToSingle(bytes, place + sizeof(float))) / 2;
            });
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Returns a MIDI file in which a tick is one millisecond.</summary>
    static byte[] Score(int instrument, IReadOnlyList<Note> notes)
    {
        const byte Start = 0x90, End = 0x80, Choose = 0xC0;
        byte[] endOfTrack = [0xFF, 0x2F, 0];
        // Of simultaneous events, ends come first. Otherwise they would stop a new note of the same pitch.
        var events = notes.SelectMany(IEnumerable<(int Time, byte[] Message)> (note) =>
        [
            (Milliseconds(note.At), [Start, Key(note), (byte)Math.Clamp(127 * note.Strength, 1, 127)]),
            (Milliseconds(note.At + note.Seconds), [End, Key(note), 0]),
        ]).OrderBy(entry => entry.Time).ThenBy(entry => entry.Message[0]);

        var track = new List<byte> { 0, Choose, (byte)instrument };
        var now = 0;
        foreach (var (time, message) in events)
        {
            track.AddRange([.. Delay(time - now), .. message]);
            now = time;
        }
        track.AddRange([0, .. endOfTrack]);
        // One track with 500 ticks per beat. By default, a second has two beats.
        return [.. "MThd"u8, 0, 0, 0, 6, 0, 0, 0, 1, 500 >> 8, 500 & 0xFF, .. "MTrk"u8, .. BitConverter.GetBytes(track.Count).Reverse(), .. track];

        static int Milliseconds(double seconds) => (int)Math.Round(seconds * 1000);
        static byte Key(Note note) => (byte)Math.Round(69 + 12 * Math.Log2(note.Hz / 440));
    }

    /// <summary>
    /// Returns a time in the variable-length format of MIDI: seven bits per byte, highest first, with the top bit set in all but
    /// the last.
    /// </summary>
    static IEnumerable<byte> Delay(int ticks)
    {
        for (var shift = 21; shift > 0; shift -= 7)
            if (ticks >> shift != 0)
                yield return (byte)(ticks >> shift & 0x7F | 0x80);
        yield return (byte)(ticks & 0x7F);
    }
}

/// <summary>A note to play. Its strength goes from 0 to 1.</summary>
readonly record struct Note(double At, double Seconds, double Hz, double Strength);
