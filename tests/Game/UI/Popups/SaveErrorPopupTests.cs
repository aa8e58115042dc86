using Engine.Interface;
using Services;
using UI;
using UI.Popups;

namespace GameTests.UI.Popups;

public sealed class SaveErrorPopupTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");

    public void Dispose() => _folder.Delete(recursive: true);

    [Theory]
    // A file stands where the folder should be.
    [InlineData("store/here", "can’t write to this folder")]
    [InlineData("", "can’t be read")]
    public void ThePlayerHearsOnceThatProgressIsLost(string place, string reason)
    {
        File.WriteAllText(Path.Combine(_folder.FullName, "store"), "damaged");
        using var game = new PlayedGame(Path.Combine(_folder.FullName, place));
        game.SetLevels("\"Value\": 10", "aA");
        game.Begin();
        game.RunUntilShown(ScreenNames.SaveErrorPopup);
        var texts = ServiceLocator.UI.TryGet<SaveErrorPopup>(ScreenNames.SaveErrorPopup)!.Object.FindAll<Label>().Select(static label => label.Text);
        Assert.Contains(texts, text => text.Contains(reason));
        Assert.Contains(Path.Combine(_folder.FullName, place), texts);
        game.Press("Got it");
        game.GoToBoard();
    }
}
