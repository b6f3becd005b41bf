/*
 * Runs one offer at a time, from PopSelectSkill to Hide. Opening fills the buttons and starts a
 * countdown that reschedules itself each second. A click, a number key and the end of the
 * countdown all lead to OnItemClick, which sends the choice and starts the flight. IsSelecting
 * holds from then until the icon has landed, which blocks further choices and keeps the skill bar
 * from redrawing early. When the flight ends, Hide clears that state first, then the callback and
 * a local name sync let the others catch up.
 */
using GameMessages;

namespace Game;

/// <summary>Offers the skills of a level, by click or number key, and flies the chosen one into the skill bar. Who doesn't choose in time gets any.</summary>
public partial class InGameLevelUpPopup : GameNetBehaviour, IHudExample
{
    const int c_Seconds = 20;
    const float c_Flight = 1.3f, c_Landing = .3f;

    static readonly Key[] s_Keys = [Key.D1, Key.D2, Key.D3, Key.D4];

    public static InGameLevelUpPopup? Inst { get => field.IfAlive(); private set; }

    public SceneObject m_Layer, m_Buttons;
    public LevelUpSelectButton m_SkillBtnTemplate;

    /// <summary>A highlight for each place of the offer, and where each row of the skill bar is.</summary>
    public SceneObject[] m_Effects = [], m_TrailPos = [];
    public Image m_TrailEff;
    public SceneObject m_EndEff;
    public Text m_TimeTxt;
    public AudioItem m_LevelUpSound, m_SkillSelectSound, m_SkillExecuteSound;

    readonly List<LevelUpSelectButton> m_SkillBtns = [];
    VoidCallback? m_OnSkillSelected;
    int m_Level, m_SkillByte, m_Timer;
    /// <summary>
    /// Can be false while the layer is still visible: a death clears it so that the next offer is
    /// let in.
    /// </summary>
    bool isShowing;

    /// <summary>A choice is sent, and its icon has not landed yet.</summary>
    public bool IsSelecting { get; private set; }

    string IHudExample.Match => "levels";

    /// <summary>
    /// Without the empty places, so positions here match the index that each button gets. If Unpack
    /// gives 7, 0, 9, position 1 is skill 9, on the second visible button.
    /// </summary>
    int[] Offered => Array.FindAll(FreeBattleTable.Unpack(m_SkillByte), static skill => skill != 0);

    public bool GetShowingState() => isShowing;
    public int GetLevel() => m_Level;

    public void PopSelectSkill(int level, int skillByte, VoidCallback? callback)
    {
        if (isShowing || IsSelecting) return;
        m_Level = level;
        m_SkillByte = skillByte;
        m_OnSkillSelected = callback;
        m_Timer = c_Seconds;
        isShowing = true;
        m_Layer.SetActive(true);
        int shown = 0;
        foreach ((int position, int skill) in FreeBattleTable.Unpack(skillByte).Index())
        {
            // Buttons are made as places are first needed and kept for later offers; those without
            // a skill are switched off.
            if (position == m_SkillBtns.Count) m_SkillBtns.Add(m_SkillBtnTemplate.Copy(m_Buttons));
            LevelUpSelectButton button = m_SkillBtns[position];
            button.OnClickCallback = OnItemClick;
            button.Owner.SetActive(skill != 0);
            // Counts visible buttons, not places, to agree with Offered and the number keys.
            if (skill != 0) button.SetInfo(shown++, skill, level);
        }
        SoundManager.PlayOnce(m_LevelUpSound);
        ShowTime();
    }

    public void UpdateTimer()
    {
        // The countdown shows 20 at once and 0 after 20 seconds; the call one second later finds
        // it below 1 and picks at random. A game that is over or gone closes the offer without a
        // choice.
        if (InGameScene.Inst is not { IsGameOver: false }) Hide();
        else if (m_Timer < 1) Choose(Chance.Source.Next(Offered.Length));
        else
        {
            m_Timer--;
            ShowTime();
        }
    }

    /// <param name="pos">Among the offered skills, from 0.</param>
    public void KeyInput(int pos)
    {
        // With two skills offered, the third and fourth keys do nothing.
        if (IsSelecting || pos >= Offered.Length) return;
        Choose(pos);
        NewPlayerGuideManager.SetMark(GuideType.SingleFree2_SelectedSkill);
    }

    public void OnItemClick(int index, int skillId)
    {
        if (GameRuntimeMP.WitnessMode || IsSelecting) return;
        // Stops the countdown, so that it doesn't go on ticking during the flight.
        this.Cancel(UpdateTimer);
        GameNetManager.Inst?.Send(new CmdFreeBattleSkillSelect { level = m_Level, skill = skillId });
        IsSelecting = true;
        // Clamped, as there may be fewer highlights than offered skills.
        Fly(m_Effects[Math.Clamp(index, 0, m_Effects.Length - 1)], skillId);
    }

    public void Hide()
    {
        this.Cancel(UpdateTimer);
        m_Layer.SetActive(false);
        isShowing = IsSelecting = false;
    }

    public override void OnNameSync(RpcNameSync msg) => this.DrawSoon(UpdateUI);

    /// <summary>The layer stays, and the offer begins anew with the next life.</summary>
    public override void OnRpcRoleDieSync(RpcRoleDieSync msg)
    {
        if (msg.roleID == InGameSceneMP.Inst?.PlayerID) isShowing = false;
    }

    protected override void OnStart()
    {
        Inst = this;
        foreach (SceneObject part in (SceneObject[])[m_Layer, m_TrailEff.Owner, m_EndEff, .. m_Effects]) part.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (!m_Layer.Active) return;
        for (int i = 0; i < s_Keys.Length; i++)
            if (Input.Pressed(s_Keys[i])) KeyInput(i);
    }

    void Choose(int pos) => OnItemClick(pos, Offered[pos]);

    void ShowTime()
    {
        m_TimeTxt.Value = $"({m_Timer}s)";
        // Drops a tick that is still pending, or an offer renewed after a death would count down
        // twice as fast.
        this.Cancel(UpdateTimer);
        this.After(1, UpdateTimer);
    }

    void Fly(SceneObject highlight, int skillId)
    {
        // The rows already visible give the index of the next free one: with two shown, the icon
        // flies to m_TrailPos[2], or to the last position if there are fewer. The bar can't add
        // the new row meanwhile, because it ignores SetInfo during a selection.
        SceneObject trail = m_TrailEff.Owner, target = m_TrailPos[Math.Min(InGameLevelNSkillUI.Inst?.GetActiveIndex() ?? 0, m_TrailPos.Length - 1)];
        if (LocalResources.FreebattleSkillTable.Find(skillId) is { } skill) m_TrailEff.Sprite = SpriteSource.Inst.FindSprite(skill.Icon);
        (trail.Position, trail.Scale, m_EndEff.Position) = (highlight.Position, Vector3.One, target.Position);
        trail.SetActive(true);
        highlight.SetActive(true);
        SoundManager.PlayOnce(m_SkillSelectSound);
        // Flight 1.3, landing .3 and a last wait of .3 make 1.9 seconds before the choice is
        // finished.
        Tween.Sequence(this)
            .Append(trail.MoveWorldTo(target.Position, c_Flight).Ease(Ease.InCubic)).Join(trail.ScaleTo(1.5f, c_Flight).Ease(Ease.OutBack))
            .Append(trail.ScaleTo(.8f, c_Landing).Ease(Ease.OutBack))
            .Call(() =>
            {
                m_EndEff.SetActive(true);
                SoundManager.PlayOnce(m_SkillExecuteSound);
            })
            .Wait(c_Landing)
            .OnComplete(() =>
            {
                foreach (SceneObject part in (SceneObject[])[m_EndEff, highlight, trail]) part.SetActive(false);
                // Has to come before the name sync below: while IsSelecting is true, the skill bar
                // would refuse the new skill.
                Hide();
                m_OnSkillSelected?.Invoke();
                // The name that tells of the new skill has come during the flight.
                GameNetManager.Inst?.LocalRpc(new RpcNameSync { names = [] });
            });
    }

    IEnumerable<ExampleState> IExample.States => [new("chosen", () => KeyInput(1))];

    /// <summary>The match's first offer opens it.</summary>
    void IExample.ShowExample() { }
}
