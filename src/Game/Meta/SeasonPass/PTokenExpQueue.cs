using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Experience that the servers have granted and a bar has still to show. Gains that wait are shown as one.</summary>
public sealed class PTokenExpQueue
{
    int m_Gain;

    public bool IsEmpty => m_Gain == 0;

    /// <summary>Where the bar stands until it shows them.</summary>
    public int ShownExp => Math.Max((PlayerInfo?.pTokenExp ?? 0) + PTokenExpOwed - m_Gain, 0);

    /// <summary>With <paramref name="counted"/> the player's assets were refreshed after the gain, and hold it already.</summary>
    public void Add(int exp, bool counted = false)
    {
        m_Gain += exp;
        if (!counted) PTokenExpOwed += exp;
    }

    /// <summary>Gives the player what waits, and answers the experience before it.</summary>
    public int Take()
    {
        int before = ShownExp;
        PlayerInfo?.pTokenExp += PTokenExpOwed;
        m_Gain = PTokenExpOwed = 0;
        return before;
    }

    /// <summary>The same for a bar that won't show it any more.</summary>
    public void Flush()
    {
        if (IsEmpty) return;
        Take();
        OnPTokenExpChangedNew.Raise();
    }
}
