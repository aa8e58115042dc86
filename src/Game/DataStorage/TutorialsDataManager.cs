using Engine;
using Kesh.Data;

namespace DataStorage;

/// <summary>Stores the names of the completed tutorials, and how often a repeated one was shown.</summary>
public static class TutorialsDataManager
{
    const string Repeated = global::Tools.Common.Tutors.Pinch;

    public static List<string> CompletedTutorials => PelkoData.Meta.CompletedTutorials.Value;

    public static bool IsCompleted(string id) => CompletedTutorials.Contains(id);

    public static void MarkAsCompleted(string id)
    {
        if (IsCompleted(id))
            return;
        Log.Info($"The tutorial <color=#496fd0>{id}</color> has been marked as <color=#5BB899>completed!</color>");
        PelkoData.Meta.CompletedTutorials.Add(id);
    }

    /// <summary>Lets all tutorials be shown again. The game itself doesn't use this.</summary>
    public static void ClearCompletedTutorials() => PelkoData.Meta.CompletedTutorials.Clear();

    /// <summary>Returns how often the repeated tutorial was shown; -1 for any other.</summary>
    public static int GetCountShow(string tutorId) => tutorId == Repeated ? Data.Meta.Tutors.CountShowPinch.Value : -1;

    public static void AppendCountShow(string tutorId)
    {
        if (tutorId == Repeated)
            Data.Meta.Tutors.CountShowPinch.Value++;
    }
}
