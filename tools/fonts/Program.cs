// Gives each letter whose outlines overlap a single one: the smooth edge of a letter has a spot where two of them meet.
// Points come to lie on whole units then, which can make neighbours cross again: so it takes some rounds, and in the end a few
// letters may have outlines that only touch.
const int Rounds = 4;

var (from, to) = (args[0], args[1]);
foreach (var path in Directory.EnumerateFiles(from, "*.ttf").Order())
{
    var font = File.ReadAllBytes(path);
    for (var round = 0; round < Rounds; round++)
        font = new Outlines(font).Merge();
    File.WriteAllBytes(Path.Combine(to, Path.GetFileName(path)), font);
    Console.WriteLine($"{Path.GetFileName(path),-36}{font.Length / 1024,5} KB");
}
