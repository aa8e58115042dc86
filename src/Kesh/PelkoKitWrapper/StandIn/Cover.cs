using Engine;
using Engine.Interface;
using Kesh.Services;

namespace PelkoKitWrapper.StandIn;

/// <summary>What the player sees while an advertisement would be shown. The game brings it, so that it looks like the game.</summary>
public interface IAdvertisementView
{
    const string Key = "PelkoKit/Advertisement.prefab";

    /// <summary>Returns when the time is over, or the player has left before: then it is false.</summary>
    Task<bool> Play(float seconds, bool isRewarded);
}

/// <summary>What the player sees where they would pay. The game brings this view too.</summary>
public interface IPaymentView
{
    const string Key = "PelkoKit/Payment.prefab";

    /// <summary>Whether the player wants to buy.</summary>
    Task<bool> Ask(string price);
}

/// <summary>Covers the game as the windows of a phone's own services do: the game stands still behind them.</summary>
static class Cover
{
    /// <summary>Shows one of the game's views as long as it is in use, or nothing where the game has no such view.</summary>
    public static async Task<bool> Show<T>(string key, Func<T, Task<bool>> use, Func<Task<bool>> withoutView) where T : class
    {
        var time = LocalServiceContainer.Get<TimeScale>();
        var pause = time?.AddRequest(0, TimeScale.Priority.GamePause) ?? 0;
        try
        {
            return App.Current.Catalogue.Has(key) ? await Show(App.Current.Catalogue.Build(key), use) : await withoutView();
        }
        finally
        {
            time?.RemoveRequest(pause);
        }
    }

    static async Task<bool> Show<T>(SceneObject view, Func<T, Task<bool>> use) where T : class
    {
        var canvas = new Canvas { SortingOrder = PelkoKit.config.canvasSortingOrder };
        canvas.Object.SurvivesScenes = true;
        canvas.Object.Add(view);
        App.Current.World.Add(canvas);
        try
        {
            return await use(view.Get<T>()!);
        }
        finally
        {
            canvas.Object.Destroy();
        }
    }
}
