/// <summary>
/// Creates the game's music: a loop of a minute and a half with thumb piano, nylon guitar and a light wind. It has no drums, so
/// that it doesn't tire players over an evening. The thumb piano plays phrases and the guitar answers. Both meet at the highest
/// note and return to the keynote, and then the guitar plays alone for a while.
/// </summary>
static class Music
{
    public const int Rate = 22050;

    const double Seconds = 96;
    const int EighthsInBar = 8;

    // Each line is a bar of eighth notes. A dot continues the note before. All notes belong to the D major pentatonic scale, so
    // any two sound well together.
    static readonly string[] Tune =
    [
        ".   .  A4  .   D5  .   E5  .",
        "F#5 .  .   .   .   .   E5  D5",
        "E5  .  .   B4  .   .   .   .",
        ".   .  .   .   .   .   .   .",

        ".   .  A4  .   D5  .   E5  .",
        "F#5 .  .   .   A5  .   F#5 .",
        "E5  .  .   D5  .   .   B4  .",
        "D5  .  .   .   .   .   .   .",

        ".   .  B4  .   D5  .   F#5 .",
        "E5  .  .   .   .   .   .   .",
        ".   .  D5  .   E5  .   A5  .",
        "F#5 .  .   .   .   .   .   .",

        ".   .  D5  .   F#5 .   A5  .",
        "B5  .  .   A5  .   .   B5  .",
        "D6  .  .   .   .   B5  A5  .",
        "A5  .  F#5 .   E5  .   .   .",

        ".   .  A4  .   D5  .   E5  .",
        "F#5 .  .   .   .   .   E5  D5",
        "E5  .  .   B4  .   .   D5  .",
        "A4  .  .   .   .   .   .   .",

        ".   .  A4  .   D5  .   F#5 .",
        "A5  .  .   F#5 .   .   E5  .",
        "D5  .  E5  .   .   .   B4  .",
        "D5  .  .   .   .   .   .   .",

        ".   .  .   .   .   .   .   .",
        ".   .  .   .   A5  .   .   .",
        ".   .  .   .   .   .   .   .",
        ".   .  .   .   E5  .   .   .",
    ];

    /// <summary>The lower notes of the thumb piano, which start when the tune begins to rise.</summary>
    static readonly string[] LowTines =
    [
        "", "", "", "", "", "", "", "", "", "", "", "",

        ".   .  .   .   A4  .   .   .",
        "D5  .  .   .   .   .   F#5 .",
        "F#5 .  .   .   .   .   .   .",
        "D5  .  .   .   A4  .   .   .",

        "",
        "D5  .  .   .   .   .   .   .",
        "B4  .  .   .   .   .   .   .",
        "E4  .  .   .   .   .   .   .",

        "",
        "D5  .  .   .   .   .   .   .",
        "B4  .  .   .   .   .   .   .",
        "A4  .  .   .   .   .   .   .",

        "", "", "", "",
    ];

    /// <summary>The guitar's phrases between those of the thumb piano.</summary>
    static readonly string[] Answers =
    [
        "", "",
        ".   .  .   .   .   .   B3  .",
        "E4  .  D4  .   B3  .   A3  .",

        "", "", "",
        ".   .  F#4 .   E4  .   D4  .",

        "",
        ".   .  F#4 .   E4  .   B3  .",
        "",
        ".   .  A4  .   F#4 .   D4  .",

        "", "", "",
        ".   .  .   .   .   .   B3  E4",

        "", "", "",
        ".   .  B3  .   D4  .   E4  .",

        "", "", "",
        ".   .  .   .   F#4 .   E4  .",

        "D4  .  .   .   F#4 .   E4  .",
        "B3  .  .   .   .   .   .   .",
        "D4  .  .   .   A4  .   F#4 .",
        "E4  .  .   .   .   .   .   .",
    ];

    /// <summary>The guitar's accompaniment.</summary>
    static readonly string[] Guitar =
    [
        "D3  .  A3  .   .   D4  .   A3",
        "B2  .  F#3 .   B3  .   .   F#3",
        "E3  .  B3  .   D4  .   .   .",
        "A2  .  E3  .   .   .   .   E3",

        "D3  .  A3  .   .   D4  .   A3",
        "B2  .  F#3 .   D4  .   B3  .",
        "E3  .  B3  .   A2  .   E3  .",
        "D3  .  A3  .   .   .   .   A3",

        "B2  .  F#3 B3  .   .   F#3 .",
        "E3  .  B3  .   .   .   .   .",
        "F#2 .  D3  A3  .   .   D3  .",
        "B2  .  F#3 .   .   .   .   .",

        "D3  A3 .   D4  .   A3  F#4 .",
        "B2  F#3 .  B3  D4  .   F#3 .",
        "E3  B3 .   D4  E4  .   B3  .",
        "A2  .  E3  .   B3  .   .   .",

        "D3  .  A3  D4  .   .   F#4 A3",
        "B2  .  F#3 .   B3  D4  .   F#3",
        "E3  .  B3  .   D4  .   B3  .",
        "A2  .  E3  .   .   .   .   .",

        "D3  .  A3  D4  .   .   A3  .",
        "F#2 .  D3  .   A3  D4  .   A3",
        "E3  .  B3  .   A2  .   E3  .",
        "D3  .  A3  .   .   .   .   .",

        "B2  .  F#3 .   .   .   .   .",
        "E3  .  .   B3  .   .   .   .",
        "F#2 .  D3  .   .   .   .   .",
        "A2  .  .   E3  .   A3  .   .",
    ];

    /// <summary>The loudness of each bar, in steps above the quietest. It grows towards the highest note.</summary>
    const string Swell = "2231" + "2331" + "3344" + "5674" + "3332" + "3432" + "1010";

    static double EighthSeconds => Seconds / (Tune.Length * EighthsInBar);

    /// <summary>Returns the left and the right channel of the music.</summary>
    public static Recording[] Play()
    {
        var studio = new Studio(Rate, seed: 72);
        var font = new SampledFont(Rate);
        Note[] tune = [.. Perform(studio, Tune, strength: 0.56, noteSeconds: 1.5), .. Perform(studio, LowTines, strength: 0.4, noteSeconds: 1.5)];
        Note[] below = [.. Perform(studio, Guitar, strength: 0.4, noteSeconds: 2.6)];
        Note[] answers = [.. Perform(studio, Answers, strength: 0.4, noteSeconds: 2)];

        var recorded = font.Play(SampledFont.ThumbPiano, tune);
        var tines = Loop().Add(recorded);
        // Adds a clear ring to each note, in the phase of the recorded note. In another phase, it could cancel that note out.
        foreach (var note in tune)
            tines.Add(studio.Tine(note.Hz, recorded.PhaseOf(note.Hz, note.At)), note.At, 0.1 * note.Strength);
        // Plays the notes softly and amplifies them, as the recorded guitar sounds harsh when it is played loudly.
        var strings = Loop().Add(font.Play(SampledFont.Guitar, below)).Add(font.Play(SampledFont.Guitar, answers), gain: 2);
        tines.Amplify(-25 - Loudness.Average(tines));
        strings.Amplify(-20 - Loudness.Average(strings));

        var room = new Room(Rate, fadeSeconds: 1.8, brightness: 2800).Reverberate(Loop().Add(tines).Add(strings, gain: 0.7));
        return
        [
            // Adds an echo of the thumb piano after three eighths, on the guitar's side.
            Loop().Add(strings).Add(tines, gain: 0.8).Add(tines, at: 3 * EighthSeconds, gain: 0.16).Add(room[0], gain: 0.3).Add(Wind(studio)),
            Loop().Add(strings, gain: 0.7).Add(tines).Add(room[1], gain: 0.3).Add(Wind(studio)),
        ];
    }

    static Recording Loop() => new(Rate, Seconds) { IsLoop = true };

    /// <summary>Converts bars to notes, with small random differences in time and loudness, as if played by hand.</summary>
    static IEnumerable<Note> Perform(Studio studio, string[] bars, double strength, double noteSeconds)
    {
        const int EighthsBetweenAccents = 4;
        foreach (var (bar, line) in bars.Index())
            foreach (var (eighth, note) in line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
                if (note != ".")
                    yield return new((bar * EighthsInBar + eighth) * EighthSeconds + studio.Between(0, 0.018), noteSeconds, Notes.Hz(note),
                        strength + 0.025 * (Swell[bar] - '0') + (eighth % EighthsBetweenAccents == 0 ? 0.05 : 0) + studio.Between(-0.03, 0.03));
    }

    /// <summary>Returns the sound of wind. Its end is blended into its beginning, so that it can be looped.</summary>
    static Recording Wind(Studio studio)
    {
        const double BlendSeconds = 3;
        var gusts = studio.Breath(Seconds + BlendSeconds, time => 480 + 170 * Wave(time, 4) + 90 * Wave(time, 11), width: 0.5)
            .Add(studio.Breath(Seconds + BlendSeconds, time => 1100 + 300 * Wave(time, 7), width: 0.7), gain: 0.25)
            .Shape(time => 0.9 + 0.25 * Wave(time, 6) + 0.15 * Wave(time, 13))
            .Shape(time => Math.Sqrt(Recording.Soft(time / BlendSeconds) * Recording.Soft((Seconds + BlendSeconds - time) / BlendSeconds)));
        var wind = Loop().Add(gusts.Filter(Filter.LowPass(Rate, 1400)).Filter(Filter.LowPass(Rate, 1400)));
        return wind.Amplify(-45 - Loudness.Average(wind));

        static double Wave(double time, int timesInLoop) => Math.Sin(2 * Math.PI * timesInLoop * time / Seconds);
    }
}
