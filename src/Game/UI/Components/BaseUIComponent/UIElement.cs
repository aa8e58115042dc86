using Engine.Tasks;
using Kesh.EngineExtensions;

namespace UI.Components.BaseUIComponent;

/// <summary>An element that shows or hides itself when it starts, unless it has been shown before.</summary>
public class UIElement : UIShowHide
{
    public bool ShowOnStart { get; init; } = true;
    public bool ShowImmediately { get; init; } = true;

    protected override void OnStarted()
    {
        // Every element begins as hidden, although it is active.
        if (State != EState.Hidden)
            return;
        if (ShowOnStart)
            ShowAsync(ShowImmediately).Forget();
        else
            HideAsync(immediately: true).Forget();
    }
}

/// <summary>The key of a template for an element. The game doesn't use it yet.</summary>
public sealed record AssetReferenceUIElement(string Key) : AssetReferenceCustom<UIElement>(Key);
