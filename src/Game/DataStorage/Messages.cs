using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections;

namespace DataStorage;

/// <summary>Stores the names of the messages that the player has seen. The game has no such messages yet.</summary>
public sealed class Messages
{
    readonly PlayerPrefsList<string> _data = new("Meta.Messages");

    public bool IsUserSawMessage(string messageName) => _data.Value.Contains(messageName);

    public void AddSeenMessage(string messageName)
    {
        _data.Value.Add(messageName);
        _data.ForceSave();
    }

    public void ClearSeenMessages()
    {
        _data.Value.Clear();
        _data.ForceSave();
    }
}
