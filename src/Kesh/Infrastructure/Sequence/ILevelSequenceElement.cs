using Engine.Tasks;

namespace Kesh.Infrastructure.Sequence;

/// <summary>A step of the sequences between levels.</summary>
public interface ILevelSequenceElement
{
    /// <summary>Raised once, when the next step can start.</summary>
    event Action? Finished;

    /// <param name="context">The values that the steps of a sequence share.</param>
    void Start(Dictionary<string, object?> context);
}

/// <summary>A step without which no level can be played. If it fails, the sequence ends.</summary>
public interface IVitalElement : ILevelSequenceElement;

/// <summary>A step that finishes immediately.</summary>
public abstract class InstantElement : ILevelSequenceElement
{
    public event Action? Finished;

    public void Start(Dictionary<string, object?> context)
    {
        Run(context);
        Finished?.Invoke();
    }

    protected abstract void Run(Dictionary<string, object?> context);
}

/// <summary>A step that finishes when its task ends, even if the task was cancelled.</summary>
public abstract class LastingElement : ILevelSequenceElement
{
    public event Action? Finished;

    /// <summary>Raised instead of <see cref="Finished"/> if the task fails.</summary>
    internal event Action<Exception>? Failed;

    public void Start(Dictionary<string, object?> context) => RunToEnd(context).Forget();

    protected abstract Task Run(Dictionary<string, object?> context);

    async Task RunToEnd(Dictionary<string, object?> context)
    {
        try
        {
            await Run(context);
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error) when (Failed != null)
        {
            Failed(error);
            return;
        }
        Finished?.Invoke();
    }
}
