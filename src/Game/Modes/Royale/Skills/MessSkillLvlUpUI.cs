/*
 * Presents a raised skill. OnEnterUI starts the wait before the page may close, and SetData,
 * called by whoever showed the page, fills in the levels, the changed attribute and the looks
 * unlocked by this very level. Those looks are also presented as items, a presentation ended after
 * a set delay.
 */
using GameMessages;

namespace Game;

/// <summary>A skill has risen: its new level, what changed, and the looks that came with it.</summary>
public class MessSkillLvlUpUI : UIEventListener, IExample
{
    const float c_AwardDelay = 1.8f;

    public Image m_Icon;
    public Text m_NameText, m_OldLvl, m_NewLvl;
    public MessAttributeItem messAttributeItem;
    public SceneObject m_Lable, m_Skins;
    public MessSkillSkinsItem m_SkinItem;

    /// <summary>The button that comes once the page may be closed.</summary>
    public SceneObject m_Continue;

    Presentation? m_Looks;
    int m_OpenTS;

    /// <summary>
    /// The clock runs in whole seconds, so the difference must reach 2: opened at 100, the page
    /// stays shut at 101 and may close at 102.
    /// </summary>
    bool MayClose => UtcTimeStamp.Now - m_OpenTS > 1;

    public override void OnEnterUI(int param)
    {
        m_OpenTS = UtcTimeStamp.Now;
        m_Continue.SetActive(false);
        // MayClose changes with time alone and raises no event, so the button has to ask again and
        // again.
        Opening.Every(1, .1f, () => m_Continue.SetActive(MayClose));
    }

    /// <summary>A hasty second press on the button that led here doesn't close it.</summary>
    public void OnClose()
    {
        if (MayClose) UILobby.Current?.GoBack();
    }

    /// <param name="item">At its new level.</param>
    /// <param name="row">Of that skill.</param>
    public void SetData(BRSkillItem item, BRSkillConfigTableInfo row)
    {
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
        m_NameText.Value = row.Name;
        // The level before the rise, counted from 0, is one less than item.lvl, which makes
        // item.lvl its shown number. A skill raised to 3 reads 3, then 4.
        m_OldLvl.Value = StringUtility.Format(Localization.LevelFormat2, item.lvl);
        m_NewLvl.Value = StringUtility.Format(Localization.LevelFormat2, item.lvl + 1);
        // The attributes are looked up by the level the skill rose from, hence one less.
        messAttributeItem.SetData(row, item.lvl - 1);

        // Equality keeps out the looks that earlier levels brought; a rise to 5 shows only those
        // unlocked at 5.
        BRSkillSkinInfo[] skins = [.. row.RoyaleSkinIds.Where(id => LocalPlayerDatabase.GetSkillUnlockLvl(row.Id, id) == item.lvl)
            .Select(LocalResources.BRSkillSkinTable.Get)];
        m_Lable.SetActive(skins.Length > 0);
        m_Skins.SetActive(skins.Length > 0);
        m_Skins.Fill(m_SkinItem, skins, (tile, skin) => tile.SetInfo(skin, item));
        // OfType drops the looks for which no item was found, so these still have a tile but
        // aren't presented.
        m_Looks = Opening.Present(skins.Select(static skin => LocalPlayerDatabase.FindDropItemFromTypeId(skin.Id, DropItemType.SkillSkin))
            .OfType<DropItem>().Select(static look => new ItemInfo { itemID = look.Id, itemCount = 1 }));
        Opening.After(c_AwardDelay, m_Looks.End);
    }

    void IExample.ShowExample() => ShowRaisedTo(3);

    IEnumerable<ExampleState> IExample.States => [new("new-look", () => ShowRaisedTo(5)) { MadeUp = true }];

    void ShowRaisedTo(int level)
    {
        BRSkillConfigTableInfo row = LocalResources.BRSkillConfigTable[1];
        SetData(new()
        {
            id = row.Id, lvl = level, skin = row.RoyaleSkinIds[0],
            owned = [.. row.RoyaleSkinIds.Select(static id => new BRSkillSkin { id = id, expiredTS = -1 })]
        }, row);
        m_Looks?.AllShown();
        // An opening time of 0 lies far in the past, so the example may be closed at once.
        m_OpenTS = 0;
        m_Continue.SetActive(true);
    }
}
