using Kesh.Services;

namespace PelkoKitWrapper;

/// <summary>What the game uses of the publisher's services.</summary>
public interface IPelkoKitService : IService
{
    AppLanguage GetCurrentLanguage();

    /// <summary>The text of this key in the player's language; ask <see cref="HasLocalizedMessage"/> first.</summary>
    string GetLocalizedString(string key);

    bool HasLocalizedMessage(string key);
}
