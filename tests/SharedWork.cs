using System.Collections;
using Xunit.Sdk;
using Xunit.v3;

// Only one game runs in a process, so its tests run one after the other.
[assembly: CaptureConsole]
[assembly: Parallelization(Mode = ParallelMode.None)]
[assembly: TestCaseOrderer(typeof(SharedWork))]

/// <summary>
/// Several processes run the tests of a project together: each takes the next one that no other has taken. `./test` names the
/// folder where they note that; without it one process runs them all.
/// </summary>
sealed class SharedWork : ITestCaseOrderer
{
    /// <summary>The time limit of a test, in minutes. Each takes less than one, unless it runs forever.</summary>
    const int MaxMinutes = 5;

    static readonly string? Taken = Environment.GetEnvironmentVariable("FLETCH_TESTS_TAKEN");
    static Timer? _limit;

    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> testCases) where T : notnull, ITestCase =>
        Taken == null ? testCases : new Untaken<T>(testCases);

    static bool Take(ITestCase test)
    {
        try
        {
            File.Open(Path.Combine(Taken!, test.UniqueID), FileMode.CreateNew).Dispose();
            _limit?.Dispose();
            _limit = new(Stop, test.TestCaseDisplayName, TimeSpan.FromMinutes(MaxMinutes), Timeout.InfiniteTimeSpan);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>Reports the test as failed, and ends its process, as nothing else ends an endless loop.</summary>
    static void Stop(object? test)
    {
        // Console.Out belongs to the test, and nobody would print what it has written.
        using (var output = new StreamWriter(Console.OpenStandardOutput()))
            output.WriteLine($"    {test} [FAIL]\n      It hasn't ended after {MaxMinutes} minutes");
        Environment.Exit(1);
    }

    /// <summary>Takes each test only when its turn has come.</summary>
    sealed class Untaken<T>(IReadOnlyCollection<T> tests) : IReadOnlyCollection<T> where T : ITestCase
    {
        public int Count => tests.Count;
        public IEnumerator<T> GetEnumerator() => tests.Where(test => Take(test)).GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}
