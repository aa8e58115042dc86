using Driver;

namespace GameTests;

public class TemplateTests
{
    /// <summary>Also saves a picture of each template, and one of all templates in each folder, to out/sheet.</summary>
    [Fact]
    public void EveryTemplateCanBeShownAndHasAllReferences()
    {
        var faults = new List<string>();
        Shots.Clear("sheet");
        foreach (var folder in KeysOfTemplates().GroupBy(key => Path.GetDirectoryName(key)))
        {
            using var sheet = new ContactSheet();
            foreach (var key in folder)
            {
                using var game = NewGame();
                try
                {
                    var template = game.Show(key);
                    using var picture = game.Shot();
                    picture.Save($"sheet/{key}");
                    sheet.Add(template.Name, picture);
                    faults.AddRange(game.EmptyReferences(template).Select(fault => $"{key}: {fault}"));
                }
                catch (Exception error)
                {
                    faults.Add($"{key}: {error.Message}");
                }
            }
            sheet.Save($"sheet/{folder.Key} all");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static string[] KeysOfTemplates()
    {
        using var game = NewGame();
        return [.. game.App.Catalogue.TemplateKeys];
    }

    static GameDriver NewGame() => new GameDriver().WithScreens();
}
