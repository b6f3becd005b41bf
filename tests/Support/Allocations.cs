namespace Tests;

/// <summary>Counts what work allocates once it is warm.</summary>
static class Allocations
{
    /// <summary>The bytes of the least of three runs: a collection on the way adds to one of them, and a list may still grow once.</summary>
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int run = 0; run < 3 && least > 0; run++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
