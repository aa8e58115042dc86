using Engine.Tasks;

namespace PelkoKitWrapper.StandIn;

/// <summary>Advertisements that advertise nothing.</summary>
public sealed class LocalAdvertisements
{
    const float LengthSeconds = 5, DelaySeconds = 10;

    readonly ConductSetting _conduct = new("Advertisements");
    bool _isShown;

    public Conduct Conduct
    {
        get => _conduct.Value;
        set => _conduct.Value = value;
    }

    public bool IsAvailable => !_isShown && Conduct != Conduct.Unavailable;

    /// <summary>True when it was watched to its end.</summary>
    public async Task<bool> Show()
    {
        if (!IsAvailable || Conduct == Conduct.Failing)
        {
            await Wait.Frame();
            return false;
        }
        _isShown = true;
        try
        {
            if (Conduct == Conduct.Slow)
                await Wait.RealSeconds(DelaySeconds);
            var breaksOff = Conduct is Conduct.Cancelled or Conduct.CutShort;
            await Wait.RealSeconds(breaksOff ? LengthSeconds / 2 : LengthSeconds);
            return !breaksOff;
        }
        finally
        {
            _isShown = false;
        }
    }
}
