using Engine;
using Engine.Interface;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;

namespace PelkoPiggyBank;

/// <summary>Shows the content of the piggy bank, and lets the player break it.</summary>
public interface IPiggyBankScreen
{
    event Action? BreakClicked;
    event Action? CloseClicked;

    bool Interactable { get; set; }

    void Construct(PiggyBankService service, IPiggyBankAnalytics analytics);
}

public abstract class PiggyBankScreenBase : UiComponent, IPiggyBankScreen, IScreenController
{
    public abstract event Action? BreakClicked;
    public abstract event Action? CloseClicked;
    public abstract event Action? OnClose;

    public SceneObject SceneObject => Object;
    public abstract bool Interactable { get; set; }

    public abstract void Construct(PiggyBankService service, IPiggyBankAnalytics analytics);
    public abstract void Init();
    public abstract void DeInit();
}

/// <summary>Shows on the home screen how full the piggy bank is.</summary>
public interface IPiggyBankWidget
{
    event Action<IPiggyBankWidget>? Clicked;

    bool Interactable { get; set; }
}

public abstract class PiggyBankWidgetBase : UiComponent, IPiggyBankWidget, ISubpanelController
{
    public abstract event Action<IPiggyBankWidget>? Clicked;

    public abstract bool Interactable { get; set; }

    public abstract void Init();
    public abstract void DeInit();
    public abstract void SetVisible(bool visible);
}

/// <summary>Shows that a purchase is in progress, and its result.</summary>
public interface IPurchaseErrorView : IScreenController
{
    /// <summary>Ends when the player can continue, which may be before the purchase ends.</summary>
    Task WaitFor(Task<PurchaseResult> purchase);
}
