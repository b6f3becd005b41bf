using GameMessages;

namespace Game;

/// <summary>The tag of one snake: its name, and what its mode adds. A template leaves out what it doesn't need.</summary>
public class InGameNameItem : Component
{
    public Text m_NameText;
    public ShowVipInfo? m_ShowVipInfo;

    /// <summary>Only players have one; the snakes of a match on this device are a name alone.</summary>
    public RemoteTexture? m_HeadIcon;
    public Text? m_AreaText, m_ScoureText;

    /// <summary>The place in a team of the battle royale.</summary>
    public UIStateImage? m_OrderImage;

    /// <summary>Lives left, in a text below it.</summary>
    public SceneObject? m_LifeCount;

    /// <summary>The number in a team and what is behind it, a state for each colour; 0 is the player.</summary>
    public UIStateItem? mOderSt;
    public UIStateImage? mOderBgSt;
    public InGameGemCount? m_GetCount;
    public InGameStrengSkillCount? m_StrengSkillCount;
    public InGameNameUISkillBall? m_SkillBall;
    public InGameBattleLevel? m_InGameBattleLevel;

    /// <summary>Who the tag was filled for last.</summary>
    public uint SlitherID { get; private set; }
    public CanvasGroup Group => m_CanvasGroup ??= Owner.GetOrAdd<CanvasGroup>();
    public bool IsBelow => m_Side < 0;
    public bool HasAreaShown => m_AreaText is { Owner.ActiveSelf: true };

    CanvasGroup? m_CanvasGroup;
    PlayerPublicInfo? m_Shown;
    float m_Side = 1;

    /// <summary>
    /// The side of the head where the body is not: 1 above, -1 below. It stays through small turns. The second line is beyond the name, and
    /// what a skill has strengthened between name and head.
    /// </summary>
    public float FollowHeading(Vector2 heading)
    {
        const float Steep = -0.7f, Flat = -0.1f;
        m_Side = heading.Y < (m_Side < 0 ? Flat : Steep) ? -1 : 1;
        Put(m_AreaText?.Owner, m_Side);
        Put(m_GetCount?.Owner, m_Side);
        Put(m_StrengSkillCount?.Owner, -m_Side);
        return m_Side;

        static void Put(SceneObject? line, float side)
        {
            if (line != null && line.AnchoredPosition.Y * side < 0) line.AnchoredPosition = -line.AnchoredPosition;
        }
    }

    public void SetInfo(uint roleID, PlayerPublicInfo? info)
    {
        if (SlitherID == roleID && m_Shown == info) return;
        (SlitherID, m_Shown) = (roleID, info);
        m_HeadIcon?.Owner.Parent!.SetActive(info != null);
        m_HeadIcon?.SetTexture(info?.icon, null);
        m_ShowVipInfo?.SetHeadInfo(roleID, info);
    }

    public void SetName(string name) => m_NameText.Value = name;
    public string GetName() => m_NameText.Value;

    public void SetOrder(int order)
    {
        if (order < 0 || !m_OrderImage.Alive()) return;
        m_OrderImage.Owner.SetActive(true);
        m_OrderImage.State = order;
    }

    public void SetGemCount(int count) => m_GetCount?.SetCount(count);
    public void SetStrengSkillCount(int count) => m_StrengSkillCount?.SetCount(count);
    public void SetStrengEff(int count) => m_StrengSkillCount?.SetEff(count);
    public void SetNameUISkillBall(int num) => m_SkillBall?.SetCount(num);

    public void SetLifeCount(int life)
    {
        m_LifeCount?.SetActive(life >= 0);
        if (life >= 0 && m_LifeCount?.GetBelow<Text>() is { } count) count.Value = NumberText.Of(life);
    }

    /// <summary>An order below 0 shows none.</summary>
    public void SetTeamplayOrder(int teamID, int order)
    {
        if (mOderSt == null || mOderBgSt == null) return;
        mOderSt.Owner.SetActive(order >= 0);
        mOderBgSt.Owner.SetActive(order >= 0);
        if (order < 0) return;
        mOderSt.State = mOderBgSt.State = teamID;
        mOderSt.ActiveText?.Value = NumberText.Of(order);
    }

    public void SetArea(string? area)
    {
        if (m_AreaText == null) return;
        m_AreaText.Owner.SetActive(!string.IsNullOrEmpty(area));
        m_AreaText.Value = area;
    }

    /// <summary>The snake has gone, and another may get the tag.</summary>
    public void SetFree()
    {
        Tweens.Kill(Group);
        Owner.SetActive(false);
        m_Shown = null;
        m_HeadIcon?.Owner.Parent!.SetActive(false);
        m_ShowVipInfo?.m_VipMark?.SetActive(false);
        m_ShowVipInfo?.ClearTitle();
        HideExtras();
    }

    protected override void OnCreated()
    {
        HideExtras();
        m_GetCount?.Owner.SetActive(GameRuntimeMP.GemBattlMode);
        m_StrengSkillCount?.Owner.SetActive(GameRuntimeMP.BattleRoyaleMode);
        m_SkillBall?.Owner.SetActive(GameRuntimeMP.SingleMode);
        m_InGameBattleLevel?.Owner.SetActive(GameRuntimeMP.IsSingleFree2);
    }

    void HideExtras()
    {
        m_AreaText?.Owner.SetActive(false);
        m_ScoureText?.Owner.SetActive(false);
        m_OrderImage?.Owner.SetActive(false);
        mOderSt?.Owner.SetActive(false);
        mOderBgSt?.Owner.SetActive(false);
    }
}
