using GameMessages;

namespace Game;

/// <summary>The button of the one talent that the player sets off, with the uses that are left.</summary>
public class InGameTalentActiveSkillSlots : GameNetBehaviour
{
    /// <summary>The server counts the uses of such a talent from here.</summary>
    public const int ActiveSkillCount = 10000;

    /// <summary>Uses after which the player knows how.</summary>
    public const int SendSkillCount = 3;

    public InGameTalentedSkillItem m_Item;

    /// <summary>They read as "2/" and "3".</summary>
    public Text? m_RemainText;
    public Text m_TotalText;

    int mSkillID;

    public static bool NeedsGuide => NewPlayerGuideManager.GetMarkTimes(GuideType.Active_Skin_Skill) < SendSkillCount;

    public override void OnReSpawn(RpcReSpawn msg) => m_Item.ReSetState();

    public override void OnTalentedSkillSync(RpcTalentedSkillSync msg)
    {
        if (!Enabled) return;
        int id = GetSkillID(msg);
        if (Array.FindLast(msg.skills, skill => skill.id == id) is not { } info || LocalResources.SkillTable.Find(id) is not { } row) return;
        m_Item.Set(row, info);
        m_RemainText?.Value = $"{(info.remainCount is > ActiveSkillCount and < TalentedSkillInfo.remainCountMax ? info.remainCount - ActiveSkillCount : 0)}/";
        if (m_Item.state == info.State) return;
        m_Item.state = info.State;
        if (info.State == TalentedSkillState.Active && NeedsGuide) NewPlayerGuideManager.InvokeShow(GuideType.Active_Skin_Skill);
    }

    public int GetSkillID(RpcTalentedSkillSync msg)
    {
        if (mSkillID != 0 || GameRuntimeMP.WitnessMode) return mSkillID;
        foreach (TalentedSkillInfo info in msg.skills)
        {
            if (LocalResources.SkillTable.Find((int)info.id) is not { ShowInBattle: true, isActiveSkill: true } row) continue;
            mSkillID = row.Id;
            m_TotalText.Value = NumberText.Of(row.RemainTimes - ActiveSkillCount);
            m_Item.Owner.SetActive(true);
        }
        return mSkillID;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Item.Owner.SetActive(false);
    }
}
