using Engine;
using Engine.Tasks;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using LevelEditor.Validator;

namespace LevelEditor;

/// <summary>Puts levels onto the board, and makes texts of what lies there.</summary>
public sealed class LevelLoader(
    VuzuroVoriviveru riruvu, LevelFeatureController features, JsonGameLevelParser parser, LevelSerializer serializer, params Transform[] containersForClean) : Component
{
    const float DelaySeconds = 1;

    bool _isLoaded;

    public JsonGameLevelData levelAsset { get; set; } = new();

    /// <summary>What the last check has said.</summary>
    public string validationMessage { get; private set; } = "";

    /// <exception cref="Newtonsoft.Json.JsonException">The text is no level. The board stays as it is.</exception>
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

    public string SaveLevel() => SaveDto(serializer.getLevel(flipHorizontal: false, flipVertical: false));

    public string FlipHorizontal() => SaveDto(serializer.getLevel(flipHorizontal: true, flipVertical: false));

    public string FlipVertical() => SaveDto(serializer.getLevel(flipHorizontal: false, flipVertical: true));

    public string SaveDto(LevelDto level) => LevelText.Of(level);

    /// <summary>Checks the board as it is now.</summary>
    public bool Validate()
    {
        var isSolvable = LevelValidatorV2.Validate(SaveLevel(), out var message);
        validationMessage = message;
        return isSolvable;
    }

    protected override void OnStarted() => LoadFirstLevel().Forget();

    /// <summary>Unless another level was loaded meanwhile.</summary>
    async Task LoadFirstLevel()
    {
        await Wait.Seconds(DelaySeconds, DestroyToken);
        if (!_isLoaded && levelAsset.jsonString.Length > 0)
            LoadLevel();
    }
}
