using DataStorage;
using Engine.Interface;
using Kesh.Services.Ui;

namespace UI.Screens;

/// <summary>Lies over the game with a button for developers, who switch it on and off.</summary>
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
