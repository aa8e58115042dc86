using DataStorage;

namespace Services.Profile;

/// <summary>Describes how a participant of an event is shown to the others.</summary>
public interface IPlayerViewData
{
    string Id { get; }
    string DisplayedName { get; }
    string AvatarId { get; }
}

/// <summary>Describes the player as a participant of an event.</summary>
public sealed record UserViewData(string AvatarId) : IPlayerViewData
{
    public const string USER_ID = "user";

    public string Id => USER_ID;
    public string DisplayedName { get; init; } = "";
}

public static class ProfileServiceExtensions
{
    /// <summary>
    /// Returns the player as a participant of an event, with the stored avatar. The service only makes the method easy to find, and
    /// can be null.
    /// </summary>
    public static IPlayerViewData GetUserViewData(this ProfileDisplayService? profile) => new UserViewData(Data.Meta.Profile.SelectedIconID.Value);
}
