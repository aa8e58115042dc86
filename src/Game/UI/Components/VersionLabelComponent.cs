using Engine.Interface;
using Services;

namespace UI.Components;

/// <summary>Writes the game's version into the label on the same object.</summary>
public sealed class VersionLabelComponent : UiComponent
{
    /// <summary>The format of the text, with "{0}" for the version.</summary>
    public string Format { get; init; } = "{0}";

    public void SetupLabel(string version) => Get<Label>()!.Text = string.Format(Format, version);

    protected override void OnCreated() => SetupLabel(ServiceLocator.PelkoKit.GetAppVersion());
}
