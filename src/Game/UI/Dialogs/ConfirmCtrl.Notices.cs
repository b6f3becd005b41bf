using GameMessages;

namespace Game;

// What it looks after besides.
public partial class ConfirmCtrl
{
    /// <summary>
    /// Tells the player once of each skin that runs out within a day. Once it is gone, the servers put on the one before, which the results ask
    /// for at their end: until then they compare with the player from before the match.
    /// </summary>
    public static void ValidateLocalOwnedSkin()
    {
        if (LocalPlayerDatabase.PlayerInfo is not { } player) return;
        WarnOfSkins(out _);
        if (player.currentSkin is not { expiredTimeLeft: 0 } worn) return;
        UILobby.Tell(StringUtility.Format(Localization.MsgBoxSkinExpired, LocalResources.SkinTable.Get(worn.skinID).Name));
    }

    /// <summary>Tells of skins that run out within a day. Answers whether the list of those that the player was told of has changed.</summary>
    internal static bool WarnOfSkins(out bool expired)
    {
        expired = false;
        List<int> ending = LocalPlayerDatabase.ValidateLocalOwnedSkin();
        // A loan that has ended meanwhile, or lasts longer now, is one to be told of anew when it ends again.
        bool changed = StoreData.SoonExpiredList.RemoveAll(id => LocalResources.SkinTable.Find(id) != null && !ending.Contains(id)) > 0;
        foreach (int skin in ending)
            if (LocalPlayerDatabase.FindSkinsOwnedItemInfo(skin) == null)
            {
                StoreData.SoonExpiredList.Remove(skin);
                expired = changed = true;
            }
            else if (!StoreData.SoonExpiredList.Contains(skin))
            {
                Inst.ShowConfirmUI(ConfirmType.SoonExpire, skin, null, null);
                StoreData.SoonExpiredList.Add(skin);
                changed = true;
            }
        return changed;
    }

    // What lessons in the lobby point with.

    /// <param name="text">May break lines with "&lt;br&gt;".</param>
    /// <param name="creatParent">What it stands in.</param>
    /// <param name="pos">Its place there.</param>
    /// <param name="direction">Where its arrow points.</param>
    public SceneObject? CreateTip(string text, SceneObject creatParent, Vector3 pos, int direction)
    {
        SceneObject? tip = Create("GuideTip", creatParent, pos);
        tip?.GetBelow<UIStateItem>(inactiveToo: true)?.By<TipDirection>().State = (TipDirection)direction;
        if (tip?.GetBelow<Text>(inactiveToo: true) is { } words)
        {
            words.Value = text.Replace("<br>", "\n");
            FitTip(tip, words, (TipDirection)direction);
        }
        return tip;
    }

    /// <summary>Makes a tip as large as its words, and keeps the side with the arrow where it was.</summary>
    static void FitTip(SceneObject tip, Text words, TipDirection arrow)
    {
        Vector2 full = tip.Size, frame = full - words.Owner.Size;
        Vector2 size = Vector2.Min(full, new Vector2(words.PreferredWidth, words.PreferredHeight) + frame), half = full / 2 / size;
        tip.Size = size;
        tip.Pivot = arrow switch
        {
            TipDirection.Down => new(.5f, half.Y),
            TipDirection.Up => new(.5f, 1 - half.Y),
            TipDirection.Left => new(half.X, .5f),
            _ => new(1 - half.X, .5f),
        };
    }

    public SceneObject? CreateFinger(SceneObject creatParent, Vector3 pos) => Create("GuideFinger", creatParent, pos);

    public HoleMaskUI? CreateHoleMask(SceneObject creatParent, Vector3 pos) => Create("HoleMaskUI", creatParent, pos)?.Get<HoleMaskUI>();

    static SceneObject? Create(string template, SceneObject parent, Vector3 pos)
    {
        SceneObject? made = Templates.Make(template, parent);
        made?.LocalPosition = pos;
        return made;
    }
}
