using Look;

namespace UI.Components;

/// <summary>Starts the level that it names. Its colour and its icons show what kind of level that is.</summary>
public sealed class PlayLevelButtonComponent : PlayButton
{
    readonly PlayButtonLevelTextComponent _textComponent;
    readonly PlayButtonLevelViewComponent _levelViewComponent = new();
    Action? _onClick;
    string _currentKey = "";

    /// <param name="levelKey">The key of the text that contains the level's number.</param>
    public PlayLevelButtonComponent(string levelKey = "PopUp.Pause.Level") : base(action: "", level: "")
    {
        Object.Add(new ButtonStyleComponent { ColorStyle = ColorStyleType.Blue, TextStyle = ColorStyleType.Blue });
        Object.Add(_levelViewComponent);
        Object.Add(_textComponent = new() { Texts = [Level], Key = levelKey });
    }

    public string PlayKey { get; init; } = "HomeScreen.Play";
    public string ReplayKey { get; init; } = "HomeScreen.Replay";

    public void Init()
    {
        Clicked += OnClicked;
        _textComponent.Init();
        _levelViewComponent.Init();
    }

    public void DeInit()
    {
        RemoveListeners();
        _textComponent.DeInit();
        _levelViewComponent.DeInit();
    }

    public void SetOnClick(Action? onClick) => _onClick = onClick;

    public void SetupLevelView(int level)
    {
        _textComponent.SetUp(level);
        _levelViewComponent.SetUp(level);
    }

    public void UpdatePlayButtonText(bool isReplay)
    {
        var key = isReplay ? ReplayKey : PlayKey;
        if (key == _currentKey)
            return;
        _currentKey = key;
        ActionText.Key = key;
    }

    public void EnableTimerView(bool enabled) => Clock.Active = enabled;
    public void EnableReplayView(bool enabled) => Again.Active = enabled;

    void OnClicked() => _onClick?.Invoke();
}
