using Engine;
using Engine.Tasks;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using LevelEditor.Validator;

namespace LevelEditor;

/// <summary>Loads levels onto the editor's board, and turns the board into a level's text.</summary>
public sealed class LevelLoader(
    VuzuroVoriviveru riruvu, LevelFeatureController features, JsonGameLevelParser parser, LevelSerializer serializer, params Transform[] containersForClean) : Component
{
    const float DelaySeconds = 1;

    bool _isLoaded;

    public JsonGameLevelData levelAsset { get; set; } = new();

    /// <summary>The message of the last <see cref="Validate"/>.</summary>
    public string validationMessage { get; private set; } = "";

    /// <exception cref="Newtonsoft.Json.JsonException">The text isn't a level. The board isn't changed.</exception>
    public void LoadLevel()
    {
        parser.SetLevelDtoFromJson(levelAsset.jsonString, colorTheme: null);
        _isLoaded = true;
        riruvu.Reset();
        features.Clear();
        foreach (var container in containersForClean)
            Utils.CleanContainer(container);
        parser.InitializeControllers();
        riruvu.FinalizeField();
    }

    /// <summary>Returns the level on the board as the text to save. Doesn't write a file.</summary>
    public string SaveLevel() => SaveDto(serializer.getLevel(flipHorizontal: false, flipVertical: false));

    /// <summary>Returns the text of the level mirrored left to right. The board isn't changed.</summary>
    public string FlipHorizontal() => SaveDto(serializer.getLevel(flipHorizontal: true, flipVertical: false));

    /// <summary>Returns the text of the level mirrored top to bottom. The board isn't changed.</summary>
    public string FlipVertical() => SaveDto(serializer.getLevel(flipHorizontal: false, flipVertical: true));

    /// <summary>Returns a level as the text to save.</summary>
    public string SaveDto(LevelDto level) => LevelText.Of(level);

    /// <summary>Returns whether the level can be solved, and sets <see cref="validationMessage"/>.</summary>
    public bool Validate()
    {
        var isSolvable = LevelValidatorV2.Validate(SaveLevel(), out var message);
        validationMessage = message;
        return isSolvable;
    }

    protected override void OnStarted() => LoadFirstLevel().Forget();

    /// <summary>Loads <see cref="levelAsset"/> after a second, unless a level was loaded before.</summary>
    async Task LoadFirstLevel()
    {
        await Wait.Seconds(DelaySeconds, DestroyToken);
        if (!_isLoaded && levelAsset.jsonString.Length > 0)
            LoadLevel();
    }
}
