using Engine;
using Engine.Tasks;

namespace PelkoKitWrapper.StandIn;

/// <summary>Simulates advertisements.</summary>
public sealed class LocalAdvertisements
{
    const float LengthSeconds = 5, SlowSeconds = 15;
    const string LastKey = "PelkoKit.LastAdvertisement";

    readonly AdvertisementPace _pace = AdvertisementPace.Read();
    readonly DateTime _start = App.UtcNow;
    bool _isShown;

    public Conduct Conduct { get; set; }

    /// <summary>
    /// Whether an advertisement can be shown now. This is false while one is shown, as impatient players could otherwise start several
    /// and be rewarded for each.
    /// </summary>
    public bool IsAvailable => !_isShown && Conduct != Conduct.Unavailable;

    /// <summary>Whether an advertisement that the player hasn't asked for can be shown at this placement now.</summary>
    public bool MayComeAt(string place) => IsAvailable && (Conduct == Conduct.AtOnce || _pace.Allows(
        place, App.UtcNow - _start, App.UtcNow - App.Current.Store.GetTime(LastKey), App.UtcNow - LocalPublisher.Current.Shop.LastPayment));

    /// <summary>
    /// Shows an advertisement, and returns whether it was watched to its end. The task ends when the advertisement closes: a later answer
    /// brings no reward if the player has left the screen that offered it.
    /// </summary>
    public async Task<bool> Show(bool isRewarded)
    {
        if (!IsAvailable)
        {
            await Wait.Frame();
            return false;
        }
        _isShown = true;
        try
        {
            await Wait.Frame();
            if (Conduct is Conduct.Failing or Conduct.AtOnce)
                return Conduct == Conduct.AtOnce;
            var breaksOff = Conduct is Conduct.Cancelled or Conduct.CutShort;
            var seconds = breaksOff ? LengthSeconds / 2 : Conduct == Conduct.Slow ? SlowSeconds : LengthSeconds;
            return await Play(seconds, isRewarded) && !breaksOff;
        }
        finally
        {
            App.Current.Store.SetTime(LastKey, App.UtcNow);
            _isShown = false;
        }
    }

    static Task<bool> Play(float seconds, bool isRewarded) =>
        Cover.Show<IAdvertisementView>(IAdvertisementView.Key, use: view => view.Play(seconds, isRewarded), withoutView: async () =>
        {
            await Wait.RealSeconds(seconds);
            return true;
        });
}
