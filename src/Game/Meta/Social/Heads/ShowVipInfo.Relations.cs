/*
 * Marks how the player of this head stands to the local one. ShowRelations hides the four flags,
 * then shows those that apply, handing out places from 0 so that they stack without gaps. ShowFlag
 * has MakeFlag build a flag when there is no living one, and fits it to the head each time.
 */
namespace Game;

// The heart beside the name, and small flags below the head: friend, partner or subscribed, same guild.
public partial class ShowVipInfo
{
    const string c_Ground = "亲密度_底板", c_Partner = "亲密度_CP", c_Subscribed = "亲密度_订阅", c_Guild = "亲密度_家族";

    [NonSerialized] public SceneObject? m_UnionFlag, m_FriendFlag, m_SubscribeFlag, m_CPFlag;

    void ShowRelations()
    {
        if (m_FriendshipValue >= 0) m_FriendshipIconItem?.SetInfo(m_FriendshipValue, m_RoleID, true, false);
        foreach (SceneObject? flag in new[] { m_UnionFlag, m_FriendFlag, m_SubscribeFlag, m_CPFlag }) flag?.SetActive(false);
        // Checked after the hiding, so that a head reused for nobody or for the local player loses
        // its earlier flags.
        if (m_RoleID == 0 || m_Icon == null || LocalDataCenter.IsMyRoleID(m_RoleID)) return;
        int place = 0;
        if (LocalPlayerDatabase.IsInFriendList(m_RoleID) && m_FriendshipValue >= 0 && UILobby.Current is { IsInLobby: true })
            ShowFlag(ref m_FriendFlag, LocalResources.GetFriendshipIcon(m_FriendshipValue), place++);
        // A partner is not also marked as subscribed, so at most three flags stand at once.
        if (LocalPlayerDatabase.IsCP(m_RoleID)) ShowFlag(ref m_CPFlag, c_Partner, place++);
        else if (LocalPlayerDatabase.IsInSubscribeList(m_RoleID)) ShowFlag(ref m_SubscribeFlag, c_Subscribed, place++);
        if (LocalDataCenter.IsInMyUnion(m_RoleID)) ShowFlag(ref m_UnionFlag, c_Guild, place);
    }

    /// <summary>Flags stand one above the other at the head's lower left.</summary>
    void ShowFlag(ref SceneObject? flag, string sign, int place)
    {
        SceneObject head = m_Icon!.Owner;
        Sprite? sprite = SpriteSource.Inst.FindSprite(sign);
        if (!flag.Alive())
        {
            if (sprite == null) return;
            flag = MakeFlag(head);
        }
        int width = (int)(head.Size.X * head.Scale.X), height = (int)(head.Size.Y * head.Scale.Y);
        float part = width < 201 ? .4f : .3f;
        (flag.AnchorMin, flag.AnchorMax, flag.Size) = (head.AnchorMin, head.AnchorMax, new Vector2(width, height) * part);
        // A head of 200 by 200 at scale 1 gets flags of 80 by 80: place 0 lies at (-96, -74) from
        // the head and place 1 at (-96, 6), one flag's height above.
        flag.AnchoredPosition = head.AnchoredPosition + new Vector2(-.48f * width, -.5f * height + (.45f + place) * part * height - 10);
        flag.Children[0].Get<Image>()?.Sprite = sprite;
        flag.SetActive(true);
    }

    /// <summary>
    /// The flag is the head's sibling and doesn't inherit its scale, which is why ShowFlag
    /// multiplies it in. The sign must stay the first child, where ShowFlag looks for it.
    /// </summary>
    static SceneObject MakeFlag(SceneObject head)
    {
        SceneObject flag = new("头像下标", head.Parent), sign = new("1", flag) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero };
        Image ground = flag.Add<Image>();
        (ground.Sprite, ground.PreserveAspect, ground.Touchable) = (SpriteSource.Inst.FindSprite(c_Ground), true, false);
        sign.Add<Image>().Touchable = false;
        return flag;
    }
}
