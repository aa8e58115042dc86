using DataStorage;
using Engine.Interface;
using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>
/// Shows a button for developers, which they can switch on and off. In spite of its name, it isn't opened as a screen:
/// <see cref="Tools.Debug.LevelTools"/> contains it.
/// </summary>
public sealed class DebugScreen : BaseScreen
{
    readonly UiComponent _buttonObject;

    public DebugScreen(UiComponent buttonObject) => Add(_buttonObject = buttonObject);

    public override void Init()
    {
        Data.Debug.ButtonCompletedLevel.OnChanged += SetButtonVisible;
        SetButtonVisible(Data.Debug.ButtonCompletedLevel.Value);
    }

    public override void DeInit()
    {
        Data.Debug.ButtonCompletedLevel.OnChanged -= SetButtonVisible;
        base.DeInit();
    }

    void SetButtonVisible(bool visible) => _buttonObject.Active = visible;
}
