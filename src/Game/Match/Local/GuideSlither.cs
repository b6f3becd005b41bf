namespace Game;

/// <summary>The main thread's hold on the tutorial's scripted snake: commands go through the server's queue, the head is where the server last told.</summary>
public sealed class GuideSlither(uint id)
{
    volatile Zavur_Uraz.SlitherHeadInfo m_Head = new();

    public uint ID => id;

    public void EnableAI(bool enable) => ILGameRuntimeSP.AddCmd(new LocalServerSP.EnableAI { slitherID = id, enable = enable });
    public void SetSlitherCmd(Vector2 targetDir, bool accelarating) => ILGameRuntimeSP.Inst?.Steer(id, targetDir, accelarating);
    public Zavur_Uraz.SlitherHeadInfo HeadInfo() => m_Head;

    /// <summary>Takes a record that the server won't change any more.</summary>
    internal void Tell(Zavur_Uraz.SlitherHeadInfo head) => m_Head = head;
}
