namespace Backend;

sealed partial class Account
{
    public List<Photo> photos = [];
    public int lastPhoto, firstPhoto;

    /// <summary>The one that is being uploaded.</summary>
    public Photo? newPhoto;
}
