using System.Numerics;
using Engine;
using Engine.Clips;
using Engine.Drawing;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Newtonsoft.Json.Linq;

namespace GameTests;

public sealed class FeatureViewTests : IDisposable
{
    readonly BoardGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task APipeLightsUpUntilASecondAfterTheLastArrow()
    {
        var pipe = await Create<PipeFeatureView>(LevelFeatureType.Pipe, """{"RotationType": 180}""");
        Assert.Equal((PipeFeatureData.Type.RightUp, 180), (pipe.RotationType, pipe.Collect(3).ParseData<JObject>()["RotationType"]!.Value<int>()));
        pipe.SetFxActive(true, new Color(1, 0, 0));
        _game.Driver.Run(0.8f);
        pipe.SetFxActive(true, new Color(0, 1, 0));
        _game.Driver.Run(0.8f);
        Assert.True(Light().Object.Active);
        _game.Driver.Run(0.3f);
        Assert.False(Light().Object.Active);
        pipe.SetFxActive(true);
        pipe.SetFxActive(false);
        Assert.False(Light().Object.Active);

        Particles Light() => pipe.Object.Find<Particles>(inactiveToo: true)!;
    }

    [Fact]
    public async Task ABladeGlowsAsLongAsItCutsAnything()
    {
        var blade = await Create<BladeFeatureView>(LevelFeatureType.Blade, null);
        var animator = blade.Get<StateMachine>()!;
        _game.Play("aA.bB");
        var (one, other) = (_game.Board.Revedo[0], _game.Board.Revedo[1]);
        blade.SetHeatBlade(one, true, Color.White);
        blade.SetHeatBlade(other, true, Color.White);
        blade.SetHeatBlade(one, false, Color.White);
        Assert.True(animator.IsOn("Heating"));
        blade.SetHeatBlade(other, false, Color.White);
        Assert.False(animator.IsOn("Heating"));

        // Given back while it cuts, it has forgotten that when it is used again.
        blade.SetHeatBlade(one, true, Color.White);
        blade.Dispose();
        Assert.Same(blade, await Create<BladeFeatureView>(LevelFeatureType.Blade, null));
        Assert.False(animator.IsOn("Heating"));
        blade.SetHeatBlade(one, true, Color.White);
        Assert.True(animator.IsOn("Heating"));
    }

    [Fact]
    public async Task ABlockShowsWhatIsLeftOfItAndComesToRestWhereItWas()
    {
        var block = await Create<BlockFeatureView>(LevelFeatureType.Block, """{"Value": 3, "CurrentValue": 2}""");
        var ring = block.Object.FindAll<SpriteRenderer>().Single(sprite => sprite.CutBeforeTop > 0);
        Assert.Equal(("2", 120f), (block.Object.Find<WorldLabel>()!.Text, MathF.Round(ring.CutBeforeTop)));
        block.Interact(false);
        _game.Driver.Run(0.2f);
        Assert.Equal(("1", 240f), (block.Object.Find<WorldLabel>()!.Text, MathF.Round(ring.CutBeforeTop)));

        var place = ring.Transform.Position;
        var shake = block.Get<BlockFeatureAnimation>()!.Play(Arrow.Direction.LEFT);
        _game.Driver.Run(0.05f);
        Assert.NotEqual(place, ring.Transform.Position);
        Assert.True(_game.Driver.RunUntil(() => shake.IsCompleted, 1));
        Assert.True(Vector3.Distance(place, ring.Transform.Position) < 0.001f);
    }

    async Task<T> Create<T>(LevelFeatureType type, string? data) where T : AbstractLevelFeatureView
    {
        var model = new LevelFeatureModel(_game.Features, type, new(0, 0));
        model.SetData(data is null ? null : JObject.Parse(data));
        return (T)await _game.Features.CreateFeature(model);
    }
}
