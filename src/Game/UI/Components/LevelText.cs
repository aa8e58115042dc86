using DataStorage;
using Engine.Interface;
using Kesh.Extensions;

namespace UI.Components;

/// <summary>
/// Writes the number of the player's current level, without any words, into the label on the same object. Meant for new screens;
/// the game doesn't use it yet.
/// </summary>
public sealed class LevelText : UiComponent
{
    protected override void OnStarted() => Get<Label>()!.Text = Data.Meta.CurrentLevel.Value.Grouped();
}
