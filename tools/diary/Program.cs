using Diary;

Directory.CreateDirectory("out/diary");
foreach (var person in Person.All.Where(person => args.Length == 0 || args.Contains(person.Name)))
{
    var diary = new Week(person).Play();
    File.WriteAllLines($"out/diary/{person.Name}.txt", diary);
    Console.WriteLine($"out/diary/{person.Name}.txt");
}
