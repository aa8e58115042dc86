namespace Engine.Interface;

/// <summary>Fades and switches everything on its object and below it together.</summary>
public sealed class CanvasGroup : UiComponent
{
    /// <summary>Multiplied with that of the groups above.</summary>
    public float Alpha { get; set => Redrawing.Set(ref field, value); } = 1;

    /// <summary>Off, no control in it can be used, though it still takes the press.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off, the pointer passes through everything in it.</summary>
    public bool BlocksRays { get; set; } = true;
}
