namespace Game;

/// <summary>Takes a picked photo: where it lies, and the picture, which is null when it can't be read.</summary>
public delegate void ImageLoadCallback(string path, Picture? picture);
