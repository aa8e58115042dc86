namespace Kesh.Infrastructure.Sequence;

/// <summary>A step on the way from one level to the next.</summary>
public interface ILevelSequenceElement
{
    /// <summary>Raised once, when the next step may begin.</summary>
    event Action? Finished;

    /// <param name="context">What the steps of a sequence tell each other.</param>
    void Start(Dictionary<string, object?> context);
}
