/// <summary>
/// Creates all short sounds of the game, from wood, strings, feathers and water. They are dry, short and quiet. Pitches are in Hz
/// and times in seconds. Each tone of a ring has a pitch, a loudness and a time in which it fades.
/// </summary>
static class Effects
{
    public const int Rate = 32000;

    static readonly string[] StarNotes = ["D5", "F#5", "A5"];

    /// <summary>
    /// The name of each sound, its loudness relative to the others in decibels, and the method that creates it.
    /// </summary>
    public static IEnumerable<(string Name, double Decibels, Func<Studio, Recording> Play)> All =>
    [
        ("Button", -9, studio => studio.Wood(1800, fadeSeconds: 0.007, seconds: 0.05)),
        ("PopupOpen", -10, Brush),
        ("PopupClose", -12, studio => Brush(studio).Reverse()),
        ("Clock", -9, Clock),

        .. Notes.Pentatonic.Select((note, i) => ($"Escape{i + 1}", -3.0, Escape(note))),
        .. Each(3, i => ($"UnsuccessfulTapHole{i}", -5.0, Knocks)),
        .. Each(3, i => ($"BladeHitEffect{i}", -6.0, Steel)),
        .. Each(8, i => ($"Block{i}", -7.0, studio => studio.Pebble(1150 * Notes.Semitones(i - 1), 0.09))),
        ("BlockBreak", -4, Gravel),
        ("Pipe", -7, Pipe),

        ("Magnet", -7, Hum),
        .. Each(5, i => ($"MagnetPluck{i}", -5.0, studio => studio.Harp(Notes.Hz(Notes.Pentatonic[i + 4]), 0.45, strength: 0.5).Fade(0.001, 0.3))),
        ("Hint", -3, Hint),
        ("Hammer", 0, Hammer),
        ("Guidelines", -8, FingerOnString),

        .. Each(3, i => ($"OnAddedCoin{i}", -7.0, studio => Coin(studio, 1 + 0.03 * (i - 2)))),
        .. Each(3, i => ($"Star{i}", 0.0, studio => Star(studio, StarNotes[i - 1], 0.9))),
        // Six of them reach a gate within half a second.
        .. Each(3, i => ($"GateStar{i}", -6.0, studio => Star(studio, StarNotes[i - 1], 0.5))),
        ("Win", 1, Win),
        ("Lose", -3, Lose),
        ("Revive", -2, Revive),
        .. Each(3, i => ($"ComboStage{i}", -5.0, studio => Star(studio, StarNotes[i - 1], 0.5))),
        ("ComboLost", -8, SlackString),
        ("HardLevel", 1, DrumStrokes),
        .. Each(3, i => ($"LavaJump{i}", -5.0, studio => Cork(studio, Notes.Semitones(2 * (i - 2))))),
        ("LavaSink", -6, Bubbles),
        ("PiggyBreak", 0, PiggyBreak),
        ("Purchase", -2, Purse),
    ];

    /// <summary>Returns variants of a sound, numbered from 1.</summary>
    static IEnumerable<(string, double, Func<Studio, Recording>)> Each(int count, Func<int, (string, double, Func<Studio, Recording>)> make) =>
        Enumerable.Range(1, count).Select(make);

    /// <summary>A feather drawn over paper, barb by barb.</summary>
    static Recording Brush(Studio studio)
    {
        const double Seconds = 0.2;
        var barbs = studio.Noise(Seconds).Filter(Filter.BandPass(Rate, 70, 0.8));
        return studio.Breath(Seconds, time => 2000 + 14000 * time, width: 1.1)
            .Shape(time => 0.35 + 6 * Math.Abs(barbs.Samples[(int)(time * Rate)]))
            .Shape(time => Math.Pow(Math.Sin(Math.PI * Math.Pow(time / Seconds, 0.7)), 1.5));
    }

    /// <summary>The string of a bow, and the air behind the arrow. The lowest string, with 294 Hz, rings longest.</summary>
    static Func<Studio, Recording> Escape(string note) => studio => studio
        .Pluck(Notes.Hz(note), seconds: 0.8, ringSeconds: 1.4 * Math.Pow(294 / Notes.Hz(note), 0.3), brightness: 2600, softness: 0.3, place: 0.3)
        .Filter(Filter.Peak(Rate, 240, 1.5, 3))
        .Add(Whirr(studio, 0.3, 800, 3000).Shape(time => Math.Sin(Math.PI * time / 0.3)), gain: 0.6)
        .Fade(0.001, 0.4);

    /// <summary>
    /// The air behind something that flies off, rising in pitch. It stops where a higher pitch would only hiss.
    /// </summary>
    static Recording Whirr(Studio studio, double seconds, double fromHz, double toHz)
    {
        // Twice, as a single filter leaves some hiss.
        return studio.Breath(seconds, time => fromHz + (toHz - fromHz) * time / seconds, width: 0.7).Filter(NoHiss()).Filter(NoHiss());

        Filter NoHiss() => Filter.LowPass(Rate, 1.1 * toHz);
    }

    /// <summary>Knuckles on a padded door.</summary>
    static Recording Knocks(Studio studio)
    {
        var pitch = studio.Between(172, 188);
        return new Recording(Rate, 0.24).Add(Knock(pitch)).Add(Knock(pitch * 0.95), at: 0.06, gain: 0.8);

        Recording Knock(double hz) => studio.Ring(0.16, new(hz, 1, 0.018), new(hz * 0.6, 0.4, 0.02), new(hz * 2.3, 0.35, 0.012))
            .Add(studio.Breath(0.03, _ => 450, width: 1.2).Fade(0.002, 0.027), gain: 1.2)
            .Fade(0.002, 0.05);
    }

    /// <summary>A thin blade when it is touched. The game starts this sound when the arrow is still two cells away.</summary>
    static Recording Steel(Studio studio)
    {
        const double SilenceBefore = 0.08;
        var pitch = studio.Between(0.97, 1.03);
        var ring = studio.Ring(0.28,
                new(2100 * pitch, 1, 0.06), new(2112 * pitch, 0.5, 0.07), new(3400 * pitch, 0.6, 0.05),
                new(3423 * pitch, 0.3, 0.04), new(5200 * pitch, 0.3, 0.03))
            .Add(studio.Breath(0.05, time => 6500 - 50000 * time, width: 0.5).Fade(0.002, 0.045), gain: 2)
            .Fade(0.001, 0.1);
        return new Recording(Rate, SilenceBefore + ring.Seconds).Add(ring, at: SilenceBefore);
    }

    static Recording Gravel(Studio studio)
    {
        var gravel = new Recording(Rate, 0.42);
        for (var grain = 0; grain < 8; grain++)
            gravel.Add(studio.Pebble(studio.Between(650, 1700), 0.09), grain * 0.036 + studio.Between(0, 0.022), studio.Between(0.5, 1) * (1 - grain * 0.08));
        return gravel;
    }

    /// <summary>A breath through a tube, which gives it a pitch.</summary>
    static Recording Pipe(Studio studio)
    {
        const double Seconds = 0.42;
        return studio.Breath(Seconds, _ => 300, width: 0.08)
            .Add(studio.Breath(Seconds, _ => 900, width: 0.06), gain: 0.5)
            .Add(studio.Breath(Seconds, _ => 1500, width: 0.06), gain: 0.25)
            .Add(studio.Breath(Seconds, _ => 2200, width: 1.2), gain: 0.05)
            .Shape(time => Math.Pow(Math.Sin(Math.PI * Math.Pow(time / Seconds, 0.6)), 1.3));
    }

    /// <summary>A hum that rises from D to A, as if something heavy started to float.</summary>
    static Recording Hum(Studio studio)
    {
        const double Seconds = 1.15;
        return Swing(1).Add(Swing(1.004), gain: 0.6).Fade(0.2, 0.35);

        Recording Swing(double detuned)
        {
            var phase = 0.0;
            return Recording.Of(Rate, Seconds, time =>
            {
                phase += 2 * Math.PI * detuned * Notes.Hz("D3") * Notes.Semitones(7 * Recording.Soft(time / 0.9)) / Rate;
                return Math.Sin(phase) + 0.55 * Math.Sin(2 * phase) + 0.3 * Math.Sin(3 * phase) + 0.12 * Math.Sin(4 * phase);
            });
        }
    }

    static Recording Hint(Studio studio) =>
        studio.Bell(Notes.Hz("A5"), 1.2).Add(studio.Bell(Notes.Hz("D6"), 1.2), at: 0.14, gain: 1.2).Fade(0.001, 0.5);

    /// <summary>A mallet, and the crack of what it hits.</summary>
    static Recording Hammer(Studio studio)
    {
        var blow = studio.Drum(90, fadeSeconds: 0.11, seconds: 0.55).Add(studio.Wood(540, fadeSeconds: 0.025, seconds: 0.2), gain: 0.5);
        for (var splinter = 0; splinter < 6; splinter++)
            blow.Add(studio.Breath(0.03, _ => 2600, width: 0.9).Fade(0.0005, 0.029), splinter * 0.011 + studio.Between(0, 0.006), 1.6 / (1 + splinter));
        return blow;
    }

    /// <summary>A fingertip that slides along a wound string, which hums a little.</summary>
    static Recording FingerOnString(Studio studio)
    {
        const double Seconds = 0.45;
        return Slide(1, 0.12).Add(Slide(2.02, 0.1), gain: 0.5).Add(Slide(3.1, 0.2), gain: 0.25)
            .Add(studio.Ring(Seconds, new(Notes.Hz("D4"), 0.05, 0.4), new(Notes.Hz("A4"), 0.03, 0.3)))
            .Shape(time => Recording.Soft(time / 0.08) * Recording.Soft((Seconds - time) / 0.2));

        Recording Slide(double ratio, double width) => studio.Breath(Seconds, time => ratio * 700 * Notes.Semitones(14 * Recording.Soft(time / Seconds)), width);
    }

    /// <summary>A coin of thin brass: a B, followed at once by an E above it.</summary>
    static Recording Coin(Studio studio, double pitch)
    {
        return new Recording(Rate, 0.2).Add(Ting(Notes.Hz("B5") * pitch, 0.018)).Add(Ting(Notes.Hz("E6") * pitch, 0.04), at: 0.032);

        Recording Ting(double hz, double fade) => studio.Ring(0.16,
            new(hz, 1, fade), new(hz * 1.006, 0.4, fade), new(hz * 2.71, 0.3, fade * 0.5), new(hz * 4.9, 0.08, fade * 0.3)).Fade(0.0012, 0.05);
    }

    /// <summary>A harp's string and the barbs that fly off the star.</summary>
    static Recording Star(Studio studio, string note, double strength) => studio.Harp(Notes.Hz(note), 1.2, strength)
        .Add(studio.Harp(Notes.Hz(note) / 2, 1.2, strength: 0.4), gain: 0.12)
        .Add(Whirr(studio, 0.16, 1500, 4000).Fade(0.01, 0.14), gain: 0.8)
        .Fade(0.001, 0.6);

    static Recording Win(Studio studio)
    {
        const double Seconds = 1.9;
        var chord = studio.Guitar(Notes.Hz("D3"), Seconds, strength: 0.5).Shape(_ => 0.35);
        foreach (var (i, note) in new[] { "D4", "A4", "D5", "F#5" }.Index())
            chord.Add(studio.Harp(Notes.Hz(note), Seconds, strength: 0.8), i * 0.085, 0.8 + 0.07 * i);
        return chord.Fade(0.001, 0.9);
    }

    static Recording Lose(Studio studio) =>
        studio.Guitar(Notes.Hz("A3"), 1.2, strength: 0.35).Shape(time => Recording.Soft((0.55 - time) / 0.35))
            .Add(studio.Guitar(Notes.Hz("F#3"), 1.2, strength: 0.3), at: 0.3).Fade(0.002, 0.5);

    /// <summary>Three bowed strings that rise to a chord of D major.</summary>
    static Recording Revive(Studio studio)
    {
        var chord = new Recording(Rate, 0.85);
        foreach (var note in new[] { "D4", "F#4", "A4" })
            chord.Add(studio.Bow(0.85, time => Notes.Hz(note) * Notes.Semitones(-7 * (1 - Recording.Soft(time / 0.3))), 0.3));
        return chord.Filter(Filter.LowPass(Rate, 3200)).Fade(0.02, 0.3);
    }

    /// <summary>A ringing string that is loosened, so that its pitch falls.</summary>
    static Recording SlackString(Studio studio) =>
        studio.Pluck(Notes.Hz("D4"), seconds: 0.7, ringSeconds: 2.5, brightness: 2200).Bend(time => 0.35 + 0.65 * Math.Exp(-time / 0.22)).Fade(0.001, 0.35);

    /// <summary>Two strokes on a large drum. The speakers of a laptop play hardly more than their overtones.</summary>
    static Recording DrumStrokes(Studio studio)
    {
        return new Recording(Rate, 1.5).Add(Stroke(1.4)).Add(Stroke(1.05), at: 0.42, gain: 0.8).Fade(0.001, 0.5);

        Recording Stroke(double seconds) => studio.Drum(Notes.Hz("D2"), fadeSeconds: 0.32, seconds)
            .Add(studio.Ring(seconds, new(Notes.Hz("D4"), 0.9, 0.15), new(Notes.Hz("A4"), 0.6, 0.11), new(Notes.Hz("D5"), 0.35, 0.08)));
    }

    /// <summary>A wooden clock that ticks once a second and can be played in a loop.</summary>
    static Recording Clock(Studio studio) => new Recording(Rate, 2) { IsLoop = true }
        .Add(studio.Wood(1180, fadeSeconds: 0.008, seconds: 0.12)).Add(studio.Ring(0.1, new Mode(320, 0.4, 0.015)))
        .Add(studio.Wood(890, fadeSeconds: 0.009, seconds: 0.12), at: 1).Add(studio.Ring(0.1, new Mode(270, 0.4, 0.015)), at: 1);

    static Recording Cork(Studio studio, double pitch) => Glide(0.12, time => pitch * (240 + 520 * Recording.Soft(time / 0.03)), 0.016)
        .Add(studio.Breath(0.02, _ => 1500, width: 1.2).Filter(Filter.LowPass(Rate, 4000)).Fade(0.0008, 0.018), gain: 0.8).Fade(0.001, 0.04);

    /// <summary>Bubbles that rise from something heavy as it sinks.</summary>
    static Recording Bubbles(Studio studio)
    {
        var bubbles = new Recording(Rate, 1.1);
        for (var i = 0; i < 6; i++)
        {
            var hz = studio.Between(250, 330) * Notes.Semitones(-1.5 * i);
            var seconds = 0.1 + 0.015 * i;
            bubbles.Add(Glide(seconds, time => hz * (1 + 0.8 * Math.Pow(time / seconds, 2)), 1).Shape(time => Math.Pow(Math.Sin(Math.PI * time / seconds), 1.5)),
                0.13 * i + studio.Between(0, 0.05), 1 - 0.11 * i);
        }
        return bubbles;
    }

    /// <summary>A ceramic crack, shards, and the coins that roll out.</summary>
    static Recording PiggyBreak(Studio studio)
    {
        var fall = new Recording(Rate, 1.3)
            .Add(studio.Breath(0.06, _ => 3000, width: 1.5).Fade(0.0005, 0.059), gain: 3)
            .Add(studio.Drum(150, fadeSeconds: 0.04, seconds: 0.2), gain: 0.7);
        for (var shard = 0; shard < 22; shard++)
        {
            // The first shards break off at once, and the others fall a little later.
            var at = shard < 9 ? 0 : studio.Between(0.03, 0.3);
            var hz = studio.Between(1300, 5200);
            fall.Add(studio.Ring(0.15, new(hz, 0.35, 0.02), new(hz * 1.73, 0.15, 0.012)).Fade(0.0005, 0.05), at, studio.Between(0.4, 1) * (1 - at));
        }
        foreach (var (i, note) in new[] { "E6", "B5", "F#6", "E6", "A6", "B5", "E6" }.Index())
            fall.Add(studio.Ring(0.35, new(Notes.Hz(note), 0.5, 0.06), new(Notes.Hz(note) * 2.71, 0.15, 0.03)).Fade(0.001, 0.1),
                0.3 + 0.085 * i + studio.Between(0, 0.03), studio.Between(0.8, 1.3));
        return fall.Fade(0.0005, 0.2);
    }

    /// <summary>Two coins on a counter, followed by a friendly fifth.</summary>
    static Recording Purse(Studio studio) => new Recording(Rate, 1.1)
        .Add(Coin(studio, 0.75), gain: 0.5).Add(Coin(studio, 0.5), at: 0.09, gain: 0.5)
        .Add(studio.Harp(Notes.Hz("D4"), 0.9, strength: 0.6), at: 0.2, gain: 0.8)
        .Add(studio.Harp(Notes.Hz("A4"), 0.9, strength: 0.7), at: 0.27).Fade(0.001, 0.5);

    /// <summary>A pure tone whose pitch changes over time.</summary>
    static Recording Glide(double seconds, Func<double, double> hzAt, double fadeSeconds)
    {
        var phase = 0.0;
        return Recording.Of(Rate, seconds, time =>
        {
            phase += 2 * Math.PI * hzAt(time) / Rate;
            return Math.Sin(phase) * Math.Exp(-time / fadeSeconds);
        });
    }
}
