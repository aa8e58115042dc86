using Driver;
using Engine;
using Engine.Interface;

namespace EngineTests;

public class TemplatesTests
{
    [Fact]
    public void MissingReferencesAreFoundWithTheirPath()
    {
        using var game = new GameDriver();
        game.App.Catalogue.RegisterTemplate("Screens/Door", () => new Door());
        Assert.Equal(
        [
            "Canvas/Door/Bell: Bell.Wire is empty",
            "Canvas/Door/Bell: Bell._button is empty",
        ], game.EmptyReferences(game.Show("Screens/Door")).Order(StringComparer.Ordinal));
    }

    sealed class Door : UiComponent
    {
        public Door() => Add(new Bell { Name = "Bell", Sign = "ring", Active = false });
    }

    class Wired : UiComponent
    {
        public SceneObject Wire { get; init; } = null!;
    }

    /// <summary>Has two references that nothing sets. Its other members can be null, or are set when it is activated.</summary>
    sealed class Bell : Wired
    {
        readonly Button _button = null!;
        readonly Label? _maybe = null;
        CanvasGroup _group = null!;

        public required string Sign { get; init; }
        public Bell Lazy => field ??= this;
        public (Button?, Label?, CanvasGroup) All => (_button, _maybe, _group);

        protected override void OnCreated() => _group = Object.Add(new CanvasGroup());
    }
}
