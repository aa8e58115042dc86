using Diary;

// Writes what new players live through in their first week to out/diary: for all types of players, or only for those named.
Directory.CreateDirectory("out/diary");
foreach (var person in Person.All.Where(person => args.Length == 0 || args.Contains(person.Name)))
{
    var diary = new Week(person).Play();
    File.WriteAllLines($"out/diary/{person.Name}.txt", diary);
    Console.WriteLine($"out/diary/{person.Name}.txt");
}
