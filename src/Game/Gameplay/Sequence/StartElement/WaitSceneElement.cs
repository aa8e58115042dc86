using DataStorage;
using Engine.Tasks;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Waits until the game scene has been created.</summary>
public sealed class WaitSceneElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context) => await Wait.Until(static () => Data.Scene.SceneInit.Value);
}
