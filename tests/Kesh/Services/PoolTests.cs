using System.Numerics;
using Driver;
using Engine;
using Engine.Drawing;
using Kesh.Services;

namespace KeshTests.Services;

public sealed class PoolTests : IDisposable
{
    const string Plain = "Effects/Plain.prefab", Timed = "Effects/Timed.prefab";

    readonly GameDriver _game = new();

    public PoolTests()
    {
        _game.App.Catalogue.RegisterTemplate(Plain, () => new PoolItemDefault());
        _game.App.Catalogue.RegisterTemplate(Timed, () => new PoolItemTime(lifeTime: 2));
        _game.App.Catalogue.RegisterTemplate("Effects/NoItem.prefab", () => new TimerComponent());
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Pool());
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task TheLastReturnedInstanceIsReusedFirst()
    {
        var a = await Spawn(Plain);
        var b = await Spawn(Plain);
        Service.Pool.ReturnToPool(a);
        Service.Pool.ReturnToPool(b);
        Service.Pool.ReturnToPool(b);       // does nothing the second time
        Assert.Equal("Pool/Plain.prefab/Plain", a.GetSceneObject().Path);
        Assert.False(a.GetSceneObject().Active);

        Assert.Same(b, await Spawn(Plain));
        Assert.Same(a, await Spawn(Plain));
        Assert.NotSame(a, await Spawn(Plain));
    }

    [Fact]
    public async Task AnInstanceIsPlacedInTheWorldAndStaysThereWhenReturned()
    {
        var parent = _game.App.World.Add(new SceneObject("parent"));
        (parent.Transform.Position, parent.Transform.LocalScale) = (new(5, 0, 0), new(0.5f));
        // The second time, the instance is reused.
        for (var i = 0; i < 2; i++)
        {
            var item = (await Service.Pool.SpawnObject(new AssetReferencePoolItem(Plain), parent, new Vector3(1, 2, 3)))!;
            Assert.Same(parent, item.GetSceneObject().Parent);
            Assert.Equal((new(1, 2, 3), Vector3.One), (item.GetSceneObject().Transform.Position, item.GetSceneObject().Transform.LocalScale));
            Assert.True(item.GetSceneObject().IsActiveInTree);
            Service.Pool.ReturnToPool(item);
            Assert.Equal(new(1, 2, 3), item.GetSceneObject().Transform.Position);
        }
    }

    [Fact]
    public async Task ATimedInstanceReturnsToThePoolByItself()
    {
        for (var i = 0; i < 2; i++)
        {
            var item = await Spawn(Timed);
            _game.Step(1.5f);
            Assert.True(item.GetSceneObject().Active);
            _game.Step(0.6f);
            Assert.False(item.GetSceneObject().Active);
            _game.Step(5);
        }
        Assert.Single(_game.App.World.FindAll<PoolItemTime>(inactiveToo: true));
    }

    [Fact]
    public async Task AReusedEffectEmitsOneParticleAndHasItsOriginalSize()
    {
        Particles particles = null!;
        _game.App.Catalogue.RegisterTemplate("Effects/Sparks.prefab", () =>
        {
            particles = new() { PlaysAtOnce = false, Life = 10 };
            var effect = new PoolItemParticleSystem(lifeTime: 2, particles) { Transform = { LocalScale = new(3) } };
            effect.Object.Add(particles.Object);
            return effect;
        });
        for (var i = 0; i < 2; i++)
        {
            var item = await Spawn("Effects/Sparks.prefab");
            Assert.Equal((1, new(3)), (particles.Count, item.GetSceneObject().Transform.LocalScale));
            item.GetSceneObject().Transform.LocalScale = new(7);
            _game.Step(2.1f);
            Assert.Equal((0, false), (particles.Count, item.GetSceneObject().Active));
        }
    }

    [Fact]
    public async Task AFailedSpawnReturnsNullOrThrows()
    {
        Assert.Null(await Service.Pool.SpawnObject(""));
        await Assert.ThrowsAsync<KeyNotFoundException>(() => Service.Pool.SpawnObject("Effects/Unknown.prefab").AsTask());
        await Assert.ThrowsAsync<InvalidCastException>(() => Service.Pool.SpawnObject("Effects/NoItem.prefab").AsTask());
    }

    [Fact]
    public async Task ADestroyedInstanceIsNotReused()
    {
        var destroyed = await Spawn(Plain);
        destroyed.GetSceneObject().Destroy();
        Service.Pool.ReturnToPool(destroyed);
        var atRest = await Spawn(Plain);
        Assert.NotSame(destroyed, atRest);
        var outside = await Spawn(Plain);
        Service.Pool.ReturnToPool(atRest);

        // Ends the old pool, which destroys its unused instances.
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Pool());
        Assert.True(atRest.GetSceneObject().IsGone());
        Assert.False(outside.GetSceneObject().IsGone());
        Assert.False((await Spawn(Plain)).GetSceneObject().IsGone());
    }

    [Fact]
    public async Task AnInstanceReturnedAfterTheSceneEndedIsIgnored()
    {
        var (ended, surviving) = (await Spawn(Plain), await Spawn(Timed));
        surviving.GetSceneObject().SurvivesScenes = true;
        _game.App.World.Replace(new SceneObject("next scene"));
        foreach (var item in new[] { ended, surviving })
            Assert.Null(Record.Exception(() => Service.Pool.ReturnToPool(item)));
    }

    static async Task<IPoolItem> Spawn(string key) => (await Service.Pool.SpawnObject(key))!;
}
