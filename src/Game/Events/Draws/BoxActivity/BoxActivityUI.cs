/*
 * Shows how far the player has come on the ladder, all of it derived from BoxActivityInfo and the
 * list of chests. Opening the page listens for changes of that state and then asks for it; each
 * change draws the page anew. Opening a chest goes through BoxOpenUI, which gets RefreshInfo as
 * its callback, so the next chest appears by the same path.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A ladder of chests that open one after the other, for keys that matches bring.</summary>
public class BoxActivityUI : UIEventListener, IExample
{
    public BoxOpenUI m_BoxOpenUI;
    public BoxSprite m_BoxSprite;
    public Animator m_Idle;
    public Button m_BoxOpenButton;

    public enum Ladder { Open, Finished }

    public UIState<Ladder> m_ButtonState;
    public Text m_BoxNameText, m_TimeText, m_OwnedKeys, m_NeedKeys, m_TipText;
    public SceneObject m_MaxLimit, m_Ladder;
    public BoxActivityStep m_Step;

    static List<BoxInfo> Chests => LocalResources.GetBoxListByType(BoxType.Activity);

    public override void OnEnterUI(int param)
    {
        // Listens before it asks, so that the answer can't be missed.
        Opening.Listen(ref OnBoxActivityInfoChanged, () => this.DrawSoon(Draw));
        RefreshInfo();
    }

    public void OnClickOpenBox()
    {
        // On a finished ladder no chest has the state's id, so a click ends here.
        if (BoxActivityInfo is not { } state || Chests.Find(chest => chest.Id == state.boxID) is not { } next) return;
        if (state.selfKeys < next.NeedKeys) UILobby.Current?.ShowTips(Localization.BoxKeysNotEnoughTips);
        else Opening.Once(() => BoxOpenUI.OpenBoxByTypeID(m_BoxOpenUI, next.Id, BoxType.Activity, RefreshInfo));
    }

    /// <summary>
    /// Stays off until Draw has had both the state and the chests, since a click needs them.
    /// </summary>
    protected override void OnCreated() => m_BoxOpenButton.Interactable = false;

    static void RefreshInfo() => RefreshBoxActivityInfo();

    void Draw()
    {
        if (BoxActivityInfo is not { } state || Chests is not { Count: > 0 } chests) return;
        // The state names the chest to open next. With chests 11, 12, 13 and boxID 12 the step is
        // 1: 11 is opened, 12 is next, 13 is still closed. An id that isn't in the list gives -1,
        // which is read as finished.
        int step = chests.FindIndex(chest => chest.Id == state.boxID);
        bool finished = step < 0, capped = state.totalKeysTdy >= state.maxKeysTdy;
        // A finished ladder keeps its last chest on show, drawn open and with the idle animation
        // off.
        BoxInfo shown = finished ? chests[^1] : chests[step];
        m_BoxSprite.SetBoxId(shown.Id);
        if (finished) m_BoxSprite.OpenBox();
        m_Idle.Enabled = !finished;
        m_BoxNameText.Value = shown.Name;
        m_TimeText.Value = UITimeText.FormatDays(new(Settings?.boxActivityStartTime ?? 0, Settings?.boxActivityEndTime ?? 0));
        (m_OwnedKeys.Value, m_NeedKeys.Value) = ($"{state.selfKeys}", $"{shown.NeedKeys}");
        // The text holds its line breaks as a backslash and an n, which are turned into real ones
        // here.
        m_TipText.Value = StringUtility.Format(Localization.BoxActivityDayLimitTips, state.maxKeysTdy).Replace("\\n", "\n");
        m_TipText.Owner.Parent?.SetActive(capped);
        m_MaxLimit.SetActive(capped);
        m_ButtonState.State = finished ? Ladder.Finished : Ladder.Open;
        m_BoxOpenButton.Interactable = true;
        // When finished, step is -1, so no row is marked as next and all count as opened.
        m_Ladder.Fill(m_Step, chests.Index(), (row, chest) => row.SetInfo(chest.Item, opened: finished || chest.Index < step, next: chest.Index == step));
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("capped", () => Pretend(Chests[2].Id, 5)) { MadeUp = true },
        new("finished", () => Pretend(0, 2)) { MadeUp = true },
    ];

    /// <summary>
    /// Overwrites the shared state that the lobby's button and the red points also read. With a
    /// limit of 5, 5 keys show the day's limit as reached and 2 don't.
    /// </summary>
    void Pretend(int boxID, int keys)
    {
        BoxActivityInfo = new() { boxID = boxID, selfKeys = keys, totalKeysTdy = keys, maxKeysTdy = 5 };
        Draw();
    }
}

/// <summary>A chest of the ladder.</summary>
public class BoxActivityStep : Component
{
    public Image m_Chest;
    public Text m_Keys;
    public SceneObject m_Opened, m_Next;

    /// <summary>
    /// An opened chest is also faded, to .55 of its opacity.
    /// </summary>
    public void SetInfo(BoxInfo chest, bool opened, bool next)
    {
        m_Chest.Sprite = BoxSprite.SpriteOf(chest, opened);
        m_Chest.Color = m_Chest.Color.WithAlpha(opened ? .55f : 1);
        m_Keys.Value = $"{chest.NeedKeys}";
        m_Opened.SetActive(opened);
        m_Next.SetActive(next);
    }
}

/// <summary>The ladder's rules, line by line.</summary>
public class BoxActivityRuleUI : Component
{
    public Text m_Text;

    protected override void OnStart() =>
        Owner.Fill(m_Text, Localization.BoxActivityRuleTips.Replace("\\n", "\n").Split('\n'), static (row, line) => row.Value = line);
}
