/*
 * Adds win type, NPC count, talents and three grades for length, width and speed to the base form.
 * The grades live in the radio buttons, and the big head is no setting of its own: IsBigHead works
 * it out from them. Both a change of a radio button and SetGrades ask for RefreshUI, which brings
 * the picture, the toggle and the labels into line with the grades.
 */
using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Game;

/// <summary>Everybody against everybody, with snakes of any shape and speed.</summary>
public class CustomSingleCreatePanel : CustomRoomCreatePanel
{
    const int MIN_NPC = 0, MAX_NPC = 40, c_HighestGrade = 2;

    public NumInputWidget m_NPCInput;
    public Dropdown m_WinTypeDrop;
    public UIRadioButton m_LengthParam, m_WidthParam, m_Speed;
    public Toggle m_ExtraSettingToggleOn, m_BigHeadToggle;

    /// <summary>The picture: 1 with a big head.</summary>
    public UIStateItem m_BigHeadState;

    /// <summary>The names of the three grades, which light up while they make a big head.</summary>
    public List<Text> m_BigHeadTexts = [];
    public Color m_OnColor, m_OffColor;

    bool m_WasBigHead;

    protected override CustomRoomType RoomType => CustomRoomType.SINGLE_BATTLE;

    protected override (CustomRoomExtraSetting, int)[] Extras =>
    [
        (KEY_WIN_TYPE, m_WinTypeDrop.Value), (KEY_LENGTH_PARAM, m_LengthParam.GetSelectedToggle()), (KEY_WIDTH_PARAM, m_WidthParam.GetSelectedToggle()),
        (KEY_INIT_SPEED, m_Speed.GetSelectedToggle()), (KEY_NPC, m_NPCInput.CurNum), (KEY_EXTRA_SKILLS, m_ExtraSettingToggleOn.IsOn ? 1 : 0),
    ];

    bool IsBigHead => CustomRoomExtras.IsBigHead(m_LengthParam.GetSelectedToggle(), m_WidthParam.GetSelectedToggle(), m_Speed.GetSelectedToggle());

    public override void Initialize(ObjectCallback<CustomRoomInfo?> callback, CreatePanelStore store)
    {
        base.Initialize(callback, store);
        m_NPCInput.init(store.npc, MAX_NPC, MIN_NPC);
        // A stored index beyond the options falls back to the last one, and a negative one to the
        // first.
        m_WinTypeDrop.SetSilently(Math.Clamp(store.wintype, 0, m_WinTypeDrop.Options.Count - 1));
        m_ExtraSettingToggleOn.IsOn = store.skill > 0;
        SetGrades(store.lengthParam, store.widthParam, store.speed);
        m_LengthParam.m_OnToggleChange = m_WidthParam.m_OnToggleChange = m_Speed.m_OnToggleChange = _ => this.DrawSoon(RefreshUI);
        // Taken after the grades are set and before RefreshUI, so that opening the form shows no
        // tip about a change.
        m_WasBigHead = IsBigHead;
        RefreshUI();
    }

    /// <summary>
    /// Flips between two sets of length, width and speed: (0, 2, 2) becomes (0, 0, 0), and anything
    /// else, such as (1, 2, 0), becomes (0, 2, 2).
    /// </summary>
    public void OnBigHeadClicked()
    {
        int grade = IsBigHead ? 0 : c_HighestGrade;
        SetGrades(0, grade, grade);
    }

    void SetGrades(int length, int width, int speed)
    {
        // The grade is clamped first, so a stored 5 lights the toggle at 2. The toggles are set
        // silently, hence the refresh that follows.
        foreach ((UIRadioButton radio, int grade) in new[] { (m_LengthParam, length), (m_WidthParam, width), (m_Speed, speed) })
            for (int i = 0; i < radio.m_ToggleButtons.Length; i++) radio.m_ToggleButtons[i].SetSilently(i == Math.Clamp(grade, 0, c_HighestGrade));
        this.DrawSoon(RefreshUI);
    }

    void RefreshUI()
    {
        bool bigHead = IsBigHead;
        if (bigHead != m_WasBigHead)
            UILobby.Current?.ShowTips(bigHead ? Localization.CustomRoomSelectBigHeadMode : Localization.CustomRoomDeselectBigHeadMode);
        (m_WasBigHead, m_BigHeadState.State) = (bigHead, bigHead ? 1 : 0);
        m_BigHeadToggle.SetSilently(bigHead);
        foreach (Text label in m_BigHeadTexts) label.Color = bigHead ? m_OnColor : m_OffColor;
    }
}
