/// <summary>
/// The game's music: thumb piano and nylon guitar in a light wind, 64 seconds that lead back to their beginning. It must be
/// good company for an hour: no drums, no tune that sticks, and five phrases that each breathe in their own way.
/// </summary>
static class Music
{
    public const int Rate = 22050;

    const double Seconds = 64;
    const int EighthsInBar = 8;

    // A line is a bar of eighths; a dot lets ring. All notes are of D major pentatonic, so any two may meet.
    static readonly string[] ThumbPiano =
    [
        ".   .  F#5 .   E5  D5  .   A4",
        ".   .  B4  .   D5  .   .   .",
        ".   .  E5  .   F#5 A5  .   F#5",
        "E5  .  .   .   .   .   B4  .",

        ".   .  F#5 .   E5  D5  .   B4",
        "A4  .  .   D5  .   .   E5  .",
        "F#5 .  .   E5  .   D5  .   B4",
        "D5  .  .   .   .   .   .   .",

        "A5  .  .   .   F#5 .   .   .",
        ".   .  B5  .   A5  .   .   E5",
        "F#5 .  .   .   .   A5  .   .",
        "E5  .  .   D5  .   .   B4  .",

        ".   .  .   .   .   .   A5  .",
        ".   .  .   .   F#5 .   .   .",
        ".   .  .   .   .   .   E5  .",
        ".   .  .   .   D5  .   A5  .",

        "D5  .  .   A5  .   .   .   .",
        ".   .  .   .   B4  .   F#5 .",
        ".   .  A4  .   .   .   .   .",
    ];

    static readonly string[] GuitarTune =
    [
        "", "", "", "", "", "", "", "", "", "", "", "",

        "F#4 .  .   E4  D4  .   B3  .",
        "D4  .  .   .   .   .   E4  F#4",
        "A4  .  F#4 .   E4  .   D4  .",
        "E4  .  .   .   .   .   .   .",

        "", "", "",
    ];

    static readonly string[] GuitarBelow =
    [
        "D3  .  A3  .   D4  F#4 .   A3",
        "B2  .  F#3 .   B3  D4  .   .",
        "E3  .  B3  .   D4  .   B3  .",
        "A2  .  E3  .   A3  B3  .   E3",

        "F#2 .  D3  .   A3  D4  .   A3",
        "B2  .  F#3 B3  .   D4  .   .",
        "E3  .  B3  .   A2  .   E3  .",
        "D3  .  A3  D4  .   F#4 .   A3",

        "B2  .  .   F#3 .   .   D4  .",
        "E3  .  .   B3  .   .   .   .",
        "F#2 .  .   D3  .   .   A3  .",
        "A2  .  .   E3  .   B3  .   .",

        "D3  .  .   .   A3  .   .   .",
        "B2  .  .   .   F#3 .   .   .",
        "E3  .  .   .   B3  .   .   .",
        "A2  .  .   E3  .   .   B3  .",

        "D3  .  A3  .   .   .   .   .",
        "B2  .  .   F#3 .   .   .   .",
        "A2  .  .   .   E3  .   A3  .",
    ];

    static double EighthSeconds => Seconds / (ThumbPiano.Length * EighthsInBar);

    /// <summary>The left and the right channel.</summary>
    public static Recording[] Play()
    {
        var studio = new Studio(Rate, seed: 72);
        var tines = Perform(studio, ThumbPiano, (hz, strength) => studio.ThumbPiano(hz, 3, strength));
        var strings = Perform(studio, GuitarTune, (hz, strength) => studio.Guitar(hz, 3.5, strength))
            .Add(Perform(studio, GuitarBelow, (hz, strength) => studio.Guitar(hz, 4, strength * 0.8)), gain: 0.75);

        var inRoom = Loop().Add(tines).Add(strings, gain: 0.4);
        var room = new Room(Rate, fadeSeconds: 1.8, brightness: 2800).Answer(inRoom);
        return
        [
            // The tines come back once, three eighths later, from the guitar's side.
            Loop().Add(strings, gain: 0.5).Add(tines, gain: 0.8).Add(tines, 3 * EighthSeconds, 0.16).Add(room[0], gain: 0.3).Add(Wind(studio), gain: 0.8),
            Loop().Add(strings, gain: 0.35).Add(tines).Add(room[1], gain: 0.3).Add(Wind(studio), gain: 0.8),
        ];
    }

    static Recording Loop() => new(Rate, Seconds) { IsLoop = true };

    /// <summary>Plays bar after bar like a hand: never quite on the beat, and no two notes alike.</summary>
    static Recording Perform(Studio studio, string[] bars, Func<double, double, Recording> play)
    {
        var part = Loop();
        foreach (var (bar, line) in bars.Index())
            foreach (var (eighth, note) in line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
            {
                if (note == ".")
                    continue;
                var strength = (eighth % 4 == 0 ? 0.62 : 0.5) + studio.Between(-0.1, 0.1);
                part.Add(play(Notes.Hz(note), strength), (bar * EighthsInBar + eighth) * EighthSeconds + studio.Between(0, 0.018), 0.5 + strength / 2);
            }
        return part;
    }

    /// <summary>Air that comes and goes; its end is blended into its beginning.</summary>
    static Recording Wind(Studio studio)
    {
        const double BlendSeconds = 3;
        var gusts = studio.Breath(Seconds + BlendSeconds, time => 480 + 170 * Wave(time, 3) + 90 * Wave(time, 7), 0.5)
            .Add(studio.Breath(Seconds + BlendSeconds, time => 1100 + 300 * Wave(time, 5), 0.7), gain: 0.25)
            .Shape(time => 0.9 + 0.25 * Wave(time, 4) + 0.15 * Wave(time, 9))
            .Shape(time => Math.Sqrt(Recording.Soft(time / BlendSeconds) * Recording.Soft((Seconds + BlendSeconds - time) / BlendSeconds)));
        return Loop().Add(gusts);

        static double Wave(double time, int timesInLoop) => Math.Sin(2 * Math.PI * timesInLoop * time / Seconds);
    }
}
