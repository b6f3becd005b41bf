namespace Engine;

/// <summary>Scene objects belong to one thread; using them from another throws at once, where the fault is, instead of breaking something later.</summary>
public static class MainThread
{
    static int s_Id;

    /// <summary>Makes the calling thread the main one.</summary>
    public static void Claim() => s_Id = Environment.CurrentManagedThreadId;

    public static void Check()
    {
        if (s_Id != Environment.CurrentManagedThreadId && s_Id != 0)
            throw new InvalidOperationException("Only the main thread may use scene objects, timed calls and routines.");
    }
}
