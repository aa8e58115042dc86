using Engine;
using Engine.Interface;
using Kesh.Services;

namespace PelkoKitWrapper.StandIn;

/// <summary>A view of the game that replaces an advertisement.</summary>
public interface IAdvertisementView
{
    const string Key = "PelkoKit/Advertisement.prefab";

    /// <summary>Returns true when the time is over, or false as soon as the player leaves.</summary>
    Task<bool> Play(float seconds, bool isRewarded);
}

/// <summary>A view of the game that replaces the payment in a platform's store.</summary>
public interface IPaymentView
{
    const string Key = "PelkoKit/Payment.prefab";

    /// <summary>Returns whether the player wants to buy.</summary>
    Task<bool> Ask(string price);
}

/// <summary>Shows views that cover the game and pause it, as a phone's own windows do.</summary>
static class Cover
{
    /// <summary>
    /// Shows a view of the game while <paramref name="use"/> runs. If the game has no such view, runs <paramref
    /// name="withoutView"/>.
    /// </summary>
    public static async Task<bool> Show<T>(string key, Func<T, Task<bool>> use, Func<Task<bool>> withoutView) where T : class
    {
        var timeScale = LocalServiceContainer.Get<TimeScale>();
        var pauseRequest = timeScale?.AddRequest(timeScale: 0, TimeScale.Priority.GamePause) ?? 0;
        try
        {
            return App.Current.Catalogue.Has(key) ? await Show(App.Current.Catalogue.Build(key), use) : await withoutView();
        }
        finally
        {
            timeScale?.RemoveRequest(pauseRequest);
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
