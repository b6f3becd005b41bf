using GameMessages;

namespace Game;

/// <summary>Asks the match server who the snakes are that came without a name: a few times in a match, and not too often.</summary>
public class InGameNameInfoChecker : Component
{
    const float c_Cooldown = 15;

    public int m_TryCount = 3;
    [NonSerialized] public bool m_IsCD;

    public static InGameNameInfoChecker? Inst { get => field.IfAlive(); private set; }

    public void WantNameInfo()
    {
        if (GameNetManager.Inst is not { } link || m_TryCount-- <= 0 || m_IsCD) return;
        link.Send(new CmdWantNameInfo());
        m_IsCD = true;
        this.Cancel(StartCount);
        this.After(c_Cooldown, StartCount);
    }

    protected override void OnCreated() => Inst = this;

    void StartCount() => m_IsCD = false;
}
