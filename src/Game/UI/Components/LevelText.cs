using DataStorage;
using Engine.Interface;
using Kesh.Extensions;

namespace UI.Components;

/// <summary>Writes the bare number of the player's level into the label on the same object.</summary>
public sealed class LevelText : UiComponent
{
    protected override void OnStarted() => Get<Label>()!.Text = Data.Meta.CurrentLevel.Value.Grouped();
}
