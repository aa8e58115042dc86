using System.Text;

// Creates all sounds of the game and writes them to the content folder:
//   dotnet run --project tools/sounds
// The same code always creates the same files. The music needs Debian's packages fluidsynth and fluid-soundfont-gm.

// The loudness of an effect that Effects.All lists with 0 decibels, and the highest peak of any sound, both in decibels.
const double NormalLoudness = -18, HighestPeak = -1.5;

// The average loudness of the music, in decibels. Most effects are louder, and many of them at once don't activate the limiter.
const double MusicLoudness = -29;

var folder = args.Length > 0 ? args[0] : Path.Combine("content", "sounds");
Directory.CreateDirectory(folder);
Console.WriteLine($"{"",-22}{"seconds",8}{"KB",7}{"peak",8}{"loudest",9}   (decibels)");

var room = new Room(Effects.Rate, fadeSeconds: 0.35);
foreach (var (name, decibels, play) in Effects.All)
{
    var sound = room.Around(play(new Studio(Effects.Rate, SeedOf(name))), share: 0.12);
    Amplify(NormalLoudness + decibels - Loudness.Loudest(sound), sound);
    if (!sound.IsLoop)
        sound.Trim().Fade(inSeconds: 0.0002, outSeconds: 0.01);
    Write(name, sound);
}

var music = Music.Play();
Amplify(MusicLoudness - Loudness.Average(music), music);
Write("Music", music);

// Makes a sound this much louder, or as much as its peaks allow.
static void Amplify(double decibels, params Recording[] channels)
{
    var gain = Math.Min(decibels, HighestPeak - Loudness.Peak(channels));
    foreach (var channel in channels)
        channel.Amplify(gain);
}

void Write(string name, params Recording[] channels)
{
    var path = Path.Combine(folder, name + ".wav");
    WaveFile.Write(path, channels);
    Console.WriteLine($"{name,-22}{channels[0].Seconds,8:0.00}{new FileInfo(path).Length / 1024,7}{Loudness.Peak(channels),8:0.0}{Loudness.Loudest(channels),9:0.0}");
}

// Each sound has a seed of its own, so that it doesn't change when others are added or renamed.
static int SeedOf(string name) => Encoding.ASCII.GetBytes(name).Aggregate(17, (seed, letter) => unchecked(seed * 31 + letter));
