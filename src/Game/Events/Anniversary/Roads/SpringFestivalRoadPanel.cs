using GameMessages;

namespace Game;

/// <summary>The road as it looks at the spring festival: a street of lanterns.</summary>
public class SpringFestivalRoadPanel : AniversaryRoadUI
{
    public Animator m_SkeletonAnimation;

    /// <summary>Whether the player may enter the event of the new skins.</summary>
    public static bool isSkinUpActivityAvaliable(bool withTip)
    {
        bool runs = LocalPlayerDatabase.GetSkinActivitState() == SkinActivitStates.UpFrame;
        if (runs && LocalPlayerDatabase.PlayerInfo?.bestGrade >= LocalPlayerDatabase.Settings?.skinUpGrade) return true;
        if (withTip) UILobby.Current?.ShowTips(runs ? "段位不足~" : "活动没开始~");
        return false;
    }

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        m_SkeletonAnimation.Play("appear");
    }
}

/// <summary>A lantern of that street. The clothes' is lit for those who can wear them.</summary>
public class SpringFestvialRoadItem : AniversaryRoadItem
{
    protected override bool IsLit => Info?.type == OpenModuleType.CollectionCloth ? ClothManager.IsClothOpen() : Runs;
}

/// <summary>Lets what hangs sway in gusts.</summary>
public class SpringWind : Component
{
    const float c_GustSeconds = .7f;

    public SceneObject[] m_Bones;

    /// <summary>In degrees.</summary>
    public float m_MinWind = -10, m_MaxWind = 10;

    /// <summary>How much of the way to the wind's angle is gone in a second.</summary>
    public float m_New = 2;

    float m_Wind;

    protected override void OnEnabled() =>
        this.WhileShown().Every(0, c_GustSeconds, () => m_Wind = float.Lerp(m_MinWind, m_MaxWind, Chance.Source.NextSingle()));

    protected override void OnFrame()
    {
        foreach (SceneObject bone in m_Bones) bone.Rotation = float.Lerp(bone.Rotation, m_Wind, Math.Min(1, m_New * Clock.Delta));
    }
}
