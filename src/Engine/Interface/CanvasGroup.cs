namespace Engine.Interface;

/// <summary>Fades or disables everything on its object and its children together.</summary>
public sealed class CanvasGroup : UiComponent
{
    /// <summary>The opacity, multiplied by that of the groups above.</summary>
    public float Alpha { get; set => Redrawing.Set(ref field, value); } = 1;

    /// <summary>Whether the controls in the group can be used. If not, they still block the pointer.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the pointer can hit anything in the group. If not, it hits what is behind.</summary>
    public bool BlocksRays { get; set; } = true;
}
