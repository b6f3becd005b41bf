namespace Game;

// What has come waits in an envelope, where it covers nothing that can be pressed. A press unfolds the rows, and whatever opens folds them.
public partial class FriendInvitePanel
{
    /// <summary>Until a page that opens or closes stands still.</summary>
    const float c_SettleSeconds = .6f;

    /// <summary>Beside the title of a page, below its arrow, in the sky of the home, and before the purse of a full page; from the top left corner.</summary>
    static readonly Vector2[] s_Places = [new(448, -30), new(6, -152), new(904, -190), new(904, -30)];

    /// <summary>From the end of a page's title.</summary>
    const float c_Gap = 12;

    static readonly Vector2 s_HalfDown = new(.5f, -.5f);

    /// <summary>Beside the unfolded rows, where another press folds them.</summary>
    static readonly Vector2 s_BesideRows = new(276, -168);

    public SceneObject m_Envelope, m_FoldKey;
    public CanvasGroup m_Unfolded;
    public Text m_Count;

    /// <summary>Who has sent the newest row, if it was a player.</summary>
    public PlayerInfoUI m_Sender;

    public AudioItem m_ArrivalSound;

    int m_Waiting;

    /// <summary>A long title, such as that of another player's space, moves the first place on.</summary>
    static Vector2[] Places => UILobby.Current?.CurrentPage()?.Owner.Find("Title") is { } title && title.Get<Text>() is { } words
        ? [s_Places[0] with { X = Math.Max(s_Places[0].X, title.OffsetMin.X + Math.Min(words.PreferredWidth, title.Size.X) + c_Gap) }, .. s_Places[1..]]
        : s_Places;

    public bool IsUnfolded => m_Unfolded.Alpha > 0;

    public void ToggleRows()
    {
        Unfold(!IsUnfolded);
        ShowEnvelope();
    }

    /// <summary>Folded invitations go on counting down.</summary>
    void Unfold(bool unfold)
    {
        if (unfold) s_Unread.Clear();
        m_Unfolded.Alpha = unfold ? 1 : 0;
        m_Unfolded.Interactable = m_Unfolded.BlocksPointers = unfold;
        m_FoldKey.SetActive(unfold);
    }

    void UpdateEnvelope()
    {
        int rows = m_Container.Children.Count;
        if (rows == m_Waiting) return;
        if (rows > m_Waiting) SoundManager.PlayOnce(m_ArrivalSound);
        m_Waiting = rows;
        m_Count.Value = NumberText.Of(m_Waiting);
        // What lay unread comes back while the lobby is still being built, and other news may come while a page closes.
        if (m_Waiting == 0 || !m_Envelope.ActiveSelf) FindRoom();
        if (m_Waiting == 0) return;
        PlayerInfoUI? sender = m_Container.Children[^1].GetBelow<PlayerInfoUI>(inactiveToo: true);
        m_Sender.Owner.SetActive(sender?.m_OtherInfo != null);
        if (sender?.m_OtherInfo is { } info) m_Sender.UseOtherPlayerInfo(info, sender.m_OtherPlayerID);
    }

    void FindRoom()
    {
        Unfold(false);
        m_Envelope.SetActive(false);
        this.Cancel(ShowEnvelope);
        if (m_Waiting > 0) this.After(c_SettleSeconds, ShowEnvelope, real: true);
    }

    void ShowEnvelope()
    {
        // The one hides the buttons that are there afterwards, and the other leads out again of any room that is entered meanwhile.
        if (DressLevelUpAnimationUI.IsPlaying || IsMatching)
        {
            FindRoom();
            return;
        }
        if (!IsUnfolded) m_Envelope.SetActive(false);
        Vector2[] places = Places;
        Vector2 place = IsUnfolded ? s_BesideRows : places.FirstOrDefault(IsFree, places[0]);
        m_Envelope.AnchoredPosition = place + m_Envelope.Size * s_HalfDown;
        m_Envelope.SetActive(true);
    }

    /// <summary>Whether no corner of the envelope would lie on a button, or on what is written large.</summary>
    bool IsFree(Vector2 place)
    {
        if (Canvas.Of(Owner) is not { } canvas) return true;
        Vector2 start = Owner.Corner + new Vector2(place.X, Owner.Size.Y + place.Y), size = m_Envelope.Size;
        List<Lettering> titles = UILobby.Current?.Top?.Owner.GetAllBelow<Lettering>() ?? [];
        return !Array.Exists([Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One, new Vector2(.5f)], corner =>
        {
            Vector2 point = Owner.ToScene(start + size * corner * new Vector2(1, -1));
            return titles.Exists(title => title.Owner.Contains(point)) || Pointers.Find(canvas.SceneToScreen(new Vector3(point, 0))) is { } hit
                && hit != UILobby.Current?.m_DimmerInst && hit.GetAbove<Selectable>() != null;
        });
    }
}
