using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace UI.Controllers.Profile;

/// <summary>Lets a list come in from below, go a little too far and settle at its upper end.</summary>
static class ListArrival
{
    /// <summary>How far a list moves that would fit as it is.</summary>
    public const float LeastWay = 200;

    // Positions of the list, and the seconds between them.
    const float Start = -0.7f, TooFar = 1.15f, RiseSeconds = 0.35f, SettleSeconds = 0.2f;

    public static async Task ScrollRoutine(ScrollView list)
    {
        await Move(list, Start, TooFar, RiseSeconds);
        await Move(list, TooFar, 1, SettleSeconds);
        list.Position = 1;
    }

    static async Task Move(ScrollView list, float from, float to, float seconds)
    {
        for (var elapsed = 0f; elapsed < seconds;)
        {
            elapsed += Time.Delta;
            list.Position = float.Lerp(from, to, MathF.Min(elapsed / seconds, 1));
            await Wait.Frame(list.DisableToken);
        }
    }
}
