using System.Numerics;
using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>
/// Creates an object whenever the button on the same object is clicked, at a random one of the given positions. Each position is
/// used once. The game doesn't use it yet.
/// </summary>
/// <param name="unitTemplate">The object's key in the catalogue.</param>
public sealed class SpawnUnitButton(string unitTemplate, params IEnumerable<Vector3> positions) : UiComponent
{
    readonly List<Vector3> _positions = [.. positions];

    protected override void OnCreated() => Get<Button>()!.Clicked += SpawnUnit;

    protected override void OnDestroyed() => Get<Button>()?.Clicked -= SpawnUnit;

    void SpawnUnit()
    {
        if (_positions.Count == 0)
            return;
        var index = Chance.Range(0, _positions.Count);
        App.Current.Catalogue.Make(unitTemplate, null, _positions[index], Quaternion.Identity);
        _positions.RemoveAt(index);
    }
}
