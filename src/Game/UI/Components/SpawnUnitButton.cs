using System.Numerics;
using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>
/// Lets the button on the same object put something into the scene: with each click at another of these places.
/// </summary>
/// <param name="unitTemplate">A key of the catalogue.</param>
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
