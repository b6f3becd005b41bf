/*
 * Sorts a new item by its type into one of two stores: the typed arrays of news, or the id lists
 * of unseen, keyed by module number. Mark makes the choice and adds through With or Unseen, which
 * skip an id already held, so marking an item twice lists it once.
 */
using Game;
using GameMessages;

namespace Backend;

// Looks that the player has not looked at yet.
sealed partial class Account
{
    /// <summary>
    /// Its arrays must not be null, since Mark reads each before adding to it.
    /// </summary>
    public HttpResponseGetGarderobeNewObtain news = Reply.Complete(new HttpResponseGetGarderobeNewObtain());

    /// <summary>Ids of new things, by the number of the module that shows them.</summary>
    public Dictionary<int, List<int>> unseen = [];

    /// <summary>
    /// A type without a case changes nothing.
    /// </summary>
    void Mark(DropItem item)
    {
        int id = item.TypeId;
        switch (item.Type)
        {
            case DropItemType.Skin: news.newSkins = With(news.newSkins, id); break;
            // The client looks for the item of an ornament, and of wings and pipes in both lists.
            case DropItemType.Decoration: news.newOrnaments = With(news.newOrnaments, item.Id); break;
            case DropItemType.Wings:
                (news.newWings, news.newOrnaments) = (With(news.newWings, id), With(news.newOrnaments, item.Id));
                break;
            case DropItemType.TailPipe:
                (news.newTailPipes, news.newOrnaments) = (With(news.newTailPipes, id), With(news.newOrnaments, item.Id));
                break;
            case DropItemType.HangWidget:
                // The pendant has to be in info.pendants before this runs, because the list takes
                // the owned entry and not just an id. An earlier entry of the same id gives way to
                // it.
                PendantInfo pendant = Array.Find(info.pendants, owned => owned.pendantID == id)!;
                news.newPendants = [.. news.newPendants.Where(known => known.pendantID != id), pendant];
                break;
            case DropItemType.Body: news.newBodys = With(news.newBodys, id); break;
            case DropItemType.Cloth: news.newCloth = With(news.newCloth, id); break;
            case DropItemType.TitleConfig: news.newTitles = With(news.newTitles, id); break;
            case DropItemType.IconBox: Unseen(ModuleType.NEW_HEAD_BOX, id); break;
            case DropItemType.BubbleBox: Unseen(ModuleType.NEW_BUBBLE_BOX, id); break;
            case DropItemType.Emotion: Unseen(ModuleType.NEW_EMOTION, id); break;
            case DropItemType.HeadIcon: Unseen(ModuleType.NEW_HEAD_ICON, id); break;
            case DropItemType.GhostSkin: Unseen(ModuleType.NEW_GHOST_SKIN, id); break;
        }
    }

    void Unseen(ModuleType module, int id)
    {
        // A module's list is made with its first id.
        if (!unseen.TryGetValue((int)module, out List<int>? ids)) unseen[(int)module] = ids = [];
        if (!ids.Contains(id)) ids.Add(id);
    }

    /// <summary>
    /// Arrays can't grow, so callers must assign the result: 9 added to [4, 7] gives a new [4, 7,
    /// 9], while 7 gives the same array back.
    /// </summary>
    static int[] With(int[] ids, int id) => ids.Contains(id) ? ids : [.. ids, id];
}
