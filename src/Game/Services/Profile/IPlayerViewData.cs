using DataStorage;

namespace Services.Profile;

/// <summary>How somebody who takes part in an event appears to the others.</summary>
public interface IPlayerViewData
{
    string Id { get; }
    string DisplayedName { get; }
    string AvatarId { get; }
}

/// <summary>The player.</summary>
public sealed record UserViewData(string AvatarId) : IPlayerViewData
{
    public const string USER_ID = "user";

    public string Id => USER_ID;
    public string DisplayedName { get; init; } = "";
}

public static class ProfileServiceExtensions
{
    public static IPlayerViewData GetUserViewData(this ProfileDisplayService? profile) => new UserViewData(Data.Meta.Profile.SelectedIconID.Value);
}
