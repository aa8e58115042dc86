using Engine.Interface;
using Kesh.Services.Ui;

namespace PelkoWinStreak.View;

public interface IWinStreakView
{
    void Init(int current, bool isNewRecord);
}

/// <summary>Shows the streak, on a screen or as a part of one.</summary>
public abstract class WinStreakViewBase : UiComponent, IWinStreakView, ISubpanelController
{
    public abstract void Init(int current, bool isNewRecord);
    public abstract void Init();
    public abstract void DeInit();
    public virtual void SetVisible(bool visible) => Active = visible;
}

/// <summary>Shows and hides the views of the win streak.</summary>
public interface IWinStreakViewVisibilityController : IDisposable
{
    void ShowView(WinStreakViewBase view);
    void HideView(WinStreakViewBase view);
}

/// <summary>Does nothing, so that the views stay as they are.</summary>
public sealed class WinStreakViewVisibilityControllerStub : IWinStreakViewVisibilityController
{
    WinStreakViewVisibilityControllerStub() { }

    public static WinStreakViewVisibilityControllerStub Instance { get; } = new();

    public void ShowView(WinStreakViewBase view) { }
    public void HideView(WinStreakViewBase view) { }
    public void Dispose() { }
}
